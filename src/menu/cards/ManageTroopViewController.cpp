#include "menu/cards/ManageTroopViewController.h"

#include "menu/cards/CardDetailViewController.h"
#include "menu/cards/LongPress.h"
#include "menu/cards/ManageTroopSelectViewController.h"
#include "model/UserData.h"
#include "shell/GoogleAnalyticsManager.h"

void ManageTroopViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_ManageTroop");
    _troop = make<ManageTroopView>();
    showBelowTitle(_troop);
    _troop->clipsToBounds(false); // its dark ground goes on behind the bottom menu
}

void ManageTroopViewController::viewDidLoad()
{
    _troop->installize();
    _troop->addCostLabel(UserData::getInstance()->troopCost());
    for (int slot = 0; slot < int(_troop->slotTouch.size()); ++slot) {
        const auto& touch = _troop->slotTouch[slot];
        touch->clickNext(this, [this, slot] { chooseCard(slot); });
        const auto& card = UserData::getInstance()->troop()[slot];
        if (card)
            make<LongPress>(touch, 300ms)->held(this, [this, card] { CardDetailViewController::showOver(this, card); });
    }
}

void ManageTroopViewController::chooseCard(int slot)
{
    if (view()->alpha() < 0.9) return; // still on its way
    const UserData& player = *UserData::getInstance();
    const auto& card = player.troop()[slot];
    const int others = player.troopCost() - (card ? card->cardData()->cost() : 0);
    navigationController()->pushViewControllerAnimated(make<ManageTroopSelectViewController>(slot, others));
}
