#pragma once

#include "menu/social/FriendPopupView.h"
#include "presentation/PopupBaseViewController.h"

/// Offers to look at a friend's card, to write to them, or to part from them.
class SelectedFriendViewController final : public PopupBaseViewController {
public:
    /// The functions are called once the friend was removed, and whenever the player has read what the friend has
    /// written: when the chat opens on the stack of pages, and as long as it is open.
    SelectedFriendViewController(FriendData player, Callback<> callbackRemoveFunction, Callback<> callbackChatFunction,
                                 UINavigationController* parentNavigationController) :
        _friend(std::move(player)),
        _removed(std::move(callbackRemoveFunction)), _linesRead(std::move(callbackChatFunction)),
        _pages(parentNavigationController)
    {
    }

protected:
    void loadView() override;

private:
    void openDetail();
    void openChat();
    void askToRemove();
    void remove();

    const FriendData _friend;
    Callback<> _removed, _linesRead;
    const Weak<UINavigationController> _pages;
};
