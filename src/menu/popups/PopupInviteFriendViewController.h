#pragma once

#include "menu/popups/PopupInviteFriendView.h"
#include "presentation/PopupBaseViewController.h"
#include "presentation/SingleCardIconHold.h"

/// Offers to ask another player to be friends. Holding a finger on the card opens its detail.
///
/// The functions are called while the popup slides off: the first once the server has taken the request, the other
/// when the player doesn't want to, or the two are friends already.
class PopupInviteFriendViewController final : public PopupBaseViewController {
public:
    PopupInviteFriendViewController(std::string str, Callback<> okFunction, Callback<> cancelFunction,
                                    FriendData player) :
        _question(std::move(str)),
        _ok(std::move(okFunction)), _cancel(std::move(cancelFunction)), _player(std::move(player))
    {
    }

    void destroy() override;

protected:
    void loadView() override;

private:
    void invite();
    void leave(Callback<>& then);

    std::string _question;
    Callback<> _ok, _cancel;
    FriendData _player;
    Ref<SingleCardIconHold> _cardDetail;
};
