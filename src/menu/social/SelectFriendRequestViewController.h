#pragma once

#include "menu/social/FriendPopupView.h"
#include "presentation/PopupBaseViewController.h"

/// Accepts or refuses a player who would like to be a friend. The function is called when either is done.
class SelectFriendRequestViewController final : public PopupBaseViewController {
public:
    SelectFriendRequestViewController(FriendData player, Callback<> answered) :
        _friend(std::move(player)), _answered(std::move(answered))
    {
    }

protected:
    void loadView() override;

private:
    template <class Request>
    void answer();
    void watchCard(TouchComposer& card);

    const FriendData _friend;
    Callback<> _answered;
    TimerId _hold = 0;
};
