#include "menu/cards/InventoryPageViewControll.h"

#include "menu/cards/BagCounter.h"
#include "menu/cards/CardSelectViewController.h"
#include "menu/pages/PageModel.h"
#include "menu/popups/PopupExpandBagSlotsViewController.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "shell/GoogleAnalyticsManager.h"

void InventoryPageViewControll::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_Inventory");
    _grid = make<InventoryPageView>();
    showGrid(_grid);
}

void InventoryPageViewControll::viewDidLoad()
{
    _notOnTroopCard = UserData::getInstance()->spareCards();
    cardIconHandle();
    _grid->addSellButton()->clickNext(this, [] { PageModel::getInstance().changePage(PageModel::PAGE_SELL_CARDS); });
}

void InventoryPageViewControll::showTitleBar()
{
    showNavigationBarWithSortButton(WordDataManager::WordCode.inventory, {this, [this] { popToWorldView(); }}, false,
                                    true);
    navigationBar->addChild(make<BagCounter>());
}

void InventoryPageViewControll::cardIconHandle()
{
    addTroop();
    for (const auto& card : getSortedCard(_notOnTroopCard)) _grid->addImageCardWithText(ownCard(card));
    addFreeSlots();
}

Ref<ImageIcon> InventoryPageViewControll::ownCard(const Ref<UserCard>& card)
{
    const auto icon = cardIcon(*card);
    icon->touch->clickNext(this, [this, card] { open(card); });
    return icon;
}

void InventoryPageViewControll::addTroop()
{
    int mark = 0; // counts the filled slots
    for (const auto& card : UserData::getInstance()->troop()) {
        if (!card) continue;
        const auto icon = ownCard(card);
        icon->updateIconStatus(ImageIcon::USED, false, mark++);
        _grid->addImageCardWithText(icon);
    }
}

void InventoryPageViewControll::addFreeSlots()
{
    constexpr int almostLargest = 296; // one more purchase would go past the largest bag
    const UserData& player = *UserData::getInstance();
    for (int slot = int(player.cards().size()); slot < player.bagslot(); ++slot)
        _grid->addImageCardWithText(make<ImageIcon>(Bigasset::icon_normol_bg, ""));
    if (player.bagslot() >= almostLargest) return;
    const auto more = make<ImageIcon>(Bigasset::icon_plus_bg, "");
    more->initAsTouchAbleObject()->touch->clickNext(this, [this] { offerSlots(); });
    _grid->addImageCardWithText(more);
}

void InventoryPageViewControll::open(UserCard* card)
{
    _grid->touchable(false);
    const auto unfreeze = [this] { _grid->touchable(true); };
    calloutViewController()->slideUp(make<CardSelectViewController>(Callback<>(), Callback<>(this, unfreeze), card,
                                                                    navigationController(), true, false, false));
}

void InventoryPageViewControll::offerSlots()
{
    calloutViewController()->slideUp(
        PopupExpandBagSlotsViewController::offer(Callback<>(this, [this] { resetPage(); })));
}

void InventoryPageViewControll::resetPage()
{
    navigation->clearNavigationBar();
    navigation->changeViewController(make<InventoryPageViewControll>());
    destroy();
}
