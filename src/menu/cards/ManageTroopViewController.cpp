#include "menu/cards/ManageTroopViewController.h"

#include "menu/cards/CardDetailViewController.h"
#include "menu/cards/LongPress.h"
#include "menu/cards/ManageTroopSelectViewController.h"
#include "menu/pages/PageMeasures.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "shell/GoogleAnalyticsManager.h"

void ManageTroopViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_ManageTroop");
    const auto page = make<UIView>();
    page->initWithFrame(PageMeasures::PAGE_RECT);
    _troop = page->addChild(make<ManageTroopView>());
    _troop->initWithFrame(PageMeasures::PAGE_RECT_WITHNAV);
    view(page);
}

void ManageTroopViewController::viewDidLoad()
{
    _troop->installize();
    for (int slot = 0; slot < int(_troop->slotTouch.size()); ++slot) {
        const auto& touch = _troop->slotTouch[slot];
        touch->clickNext(this, [this, slot] { chooseCard(slot); });
        const auto& card = UserData::getInstance()->troop()[slot];
        if (card)
            make<LongPress>(touch, 300ms)->held(this, [this, card] { CardDetailViewController::showOver(this, card); });
    }
}

void ManageTroopViewController::transitionIn(Completion completed, bool viewDidJustAdded)
{
    _isTransitionIn = true;
    showTitleBar();
    SettingPageViewController::transitionIn(std::move(completed), viewDidJustAdded);
}

void ManageTroopViewController::viewDidAppear(bool animated)
{
    if (!std::exchange(_isTransitionIn, true)) showTitleBar();
    SettingPageViewController::viewDidAppear(animated);
}

void ManageTroopViewController::showTitleBar()
{
    showNavigationBar(WordDataManager::WordCode.troop, true, {this, [this] { popToWorldView(); }}, true);
    _troop->addCostLabel(UserData::getInstance()->troopCost());
}

void ManageTroopViewController::chooseCard(int slot)
{
    if (view()->alpha() < 0.9) return; // still on its way
    const UserData& player = *UserData::getInstance();
    const auto& card = player.troop()[slot];
    const int others = player.troopCost() - (card ? card->cardData()->cost() : 0);
    navigationController()->pushViewControllerAnimated(make<ManageTroopSelectViewController>(slot, others));
}
