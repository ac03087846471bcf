#include "menu/frame/SettingFrameViewController.h"

#include "kit/MainScreen.h"
#include "kit/UICalloutViewController.h"
#include "menu/pages/FreezButtonCommand.h"
#include "menu/pages/PageMeasures.h"
#include "menu/pages/PageModel.h"
#include "menu/popups/PopupRestoreEnergyViewController.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/PopupConfirmWithOKViewController.h"

void SettingFrameViewController::loadView()
{
    view(make<UIView>()->initWithFrame(MainScreen::FRAME_FIX));
}

void SettingFrameViewController::viewDidLoad()
{
    bind<FreezButtonCommand>(this, [this](FreezButtonCommand& command) { freeze(command.isFreeze); });

    addChildViewController(userStatusViewController);
    const auto* status = userStatusViewController->statusView();
    status->refillEnergyTouch->clickNext(this, [this] { refillEnergy(); });
    status->fastToDuelTouch->clickNext(this, [] { PageModel::getInstance().changePage(PageModel::PAGE_DUEL); });

    bottomMenuViewController->view()->y(MainScreen::FRAME_FIX.height - PageMeasures::BOTTOM_HEIGHT);
    addChildViewController(bottomMenuViewController);
}

void SettingFrameViewController::refillEnergy()
{
    const UserData& player = *UserData::getInstance();
    Ref<UIViewController> popup = make<PopupRestoreEnergyViewController>();
    if (player.energy() >= player.maxEnergy())
        popup = make<PopupConfirmWithOKViewController>(WordDataManager::WordCode.yourenergyfull);
    calloutViewController()->slideUp(popup);
}

void SettingFrameViewController::freeze(bool isFreeze)
{
    if (isFreeze) {
        userStatusViewController->freeze();
        bottomMenuViewController->freeze();
    }
    else {
        userStatusViewController->unfreeze();
        bottomMenuViewController->unfreeze();
    }
}
