#pragma once

#include "kit/UIViewController.h"
#include "menu/frame/UserStatusView.h"

/// Keeps the status bar as the signed-in player is.
class UserStatusViewController : public UIViewController {
public:
    UserStatusView* statusView() { return static_cast<UserStatusView*>(view()); }

    /// A duel waits for the player: a random one, or one with a friend.
    void addDuelNotice(bool isFriendDuel) { statusView()->addDuelNotice(isFriendDuel); }
    void removeDuelNotice() { statusView()->removeDuelNotice(); }

    void shackEnergyJewel() { statusView()->shackEnergyJewel(); }

    /// Whether the energy icon takes touches. The duel notice always does.
    void freeze() { statusView()->refillEnergyTouch->touchObject()->touchable(false); }
    void unfreeze() { statusView()->refillEnergyTouch->touchObject()->touchable(true); }

protected:
    void loadView() override;
    void viewDidLoad() override;
};
