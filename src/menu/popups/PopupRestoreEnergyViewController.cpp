#include "menu/popups/PopupRestoreEnergyViewController.h"

#include "api/UseEnergyAPI.h"
#include "menu/pages/PageModel.h"
#include "menu/popups/PopupRestoreEnergyView.h"
#include "model/Elements.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/ChargeParticle.h"
#include "presentation/PopupConfirmWithOKViewController.h"
#include "presentation/PopupOkAndCancelViewController.h"

void PopupRestoreEnergyViewController::loadView()
{
    auto* const popup = fillScreen<PopupRestoreEnergyView>();
    popup->okTouch->clickNext(this, [this] { drink(); });
    popup->cancelTouch->clickBack(this, [this] { close(); });
}

void PopupRestoreEnergyViewController::drink()
{
    const auto& words = WordDataManager::WordCode;
    const UserData& player = *UserData::getInstance();
    if (player.energyBottle() < 1) {
        const auto goToShop = [] { PageModel::getInstance().changePage(PageModel::PAGE_SHOP); };
        return giveWayTo(make<PopupOkAndCancelViewController>(540, 150, words.notenoughenergybottlegotoshop,
                                                              Callback<>(nullptr, goToShop)));
    }
    if (player.energy() >= player.maxEnergy())
        return giveWayTo(make<PopupConfirmWithOKViewController>(words.yourenergyfull));

    const auto request = make<UseEnergyAPI>();
    request->onComplete(this, [this] { restored(); });
    request->load();
}

void PopupRestoreEnergyViewController::restored()
{
    UIView* const screen = calloutViewController()->view();
    giveWayTo(make<PopupConfirmWithOKViewController>(WordDataManager::WordCode.yourenergyrestore));

    // Over the status bar's energy, in front of the popups.
    const auto sparks = screen->addChild(make<ChargeParticle>(Elements::LIGHT, 1));
    sparks->moveTo(screen->frame().width - Bigasset::status_energy->width() / 2 - 10,
                   Bigasset::status_energy->height() / 2 + 20);
    sparks->shack();
}

void PopupRestoreEnergyViewController::giveWayTo(Ref<UIViewController> popup)
{
    calloutViewController()->slideUp(std::move(popup));
    close();
}
