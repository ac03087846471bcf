#pragma once

#include "menu/frame/BottomMenuViewController.h"
#include "menu/frame/UserStatusViewController.h"

/// What frames the menu's pages: the player's status above, the bottom menu below.
class SettingFrameViewController : public UIViewController {
public:
    const Ref<UserStatusViewController> userStatusViewController = make<UserStatusViewController>();
    const Ref<BottomMenuViewController> bottomMenuViewController = make<BottomMenuViewController>();

protected:
    void loadView() override;
    void viewDidLoad() override;

private:
    void refillEnergy();
    void freeze(bool isFreeze);
};
