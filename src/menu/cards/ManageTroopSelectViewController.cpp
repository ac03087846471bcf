#include "menu/cards/ManageTroopSelectViewController.h"

#include "api/ManageTroopAPI.h"
#include "menu/cards/CardSelectViewController.h"
#include "menu/cards/ManageTroopViewController.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"

void ManageTroopSelectViewController::loadView()
{
    _grid = make<ImageIconListView>();
    showGrid(_grid);
}

void ManageTroopSelectViewController::viewDidLoad()
{
    _unuseCard = UserData::getInstance()->spareCards();
    cardIconHandle();
    tween(_grid, 0.8s).delay(0.3s).from(prop::alpha, 0).ease(ease::quintOut);
}

void ManageTroopSelectViewController::showTitleBar()
{
    showNavigationBarWithSortButton(WordDataManager::WordCode.selectcard, {this, [this] { popView(); }});
}

void ManageTroopSelectViewController::cardIconHandle()
{
    if (_troopID != 0) { // a troop is never without a leader
        const auto nobody = make<ImageIcon>(Bigasset::icon_x_bg, "");
        nobody->cardImage->name("nobody");
        nobody->initAsTouchAbleObject()->touch->click(this, [this] { connectManageTroopAPI({}); });
        _grid->addImageCardWithText(nobody);
    }
    for (const auto& card : getSortedCard(_unuseCard)) {
        const auto icon = cardIcon(*card);
        const bool isAffordable = _troopCost + card->cardData()->cost() <= UserData::getInstance()->cost();
        if (!isAffordable) icon->updateIconStatus(ImageIcon::OVER_COST, true);
        icon->touch->clickNext(this, [this, card, isAffordable] { cardClick(card, isAffordable); });
        _grid->addImageCardWithText(icon);
    }
}

void ManageTroopSelectViewController::cardClick(const Ref<UserCard>& card, bool isAffordable)
{
    _grid->touchable(false);
    const auto select = [this, card] { connectManageTroopAPI(card); };
    const auto unfreeze = [this] { _grid->touchable(true); };
    calloutViewController()->slideUp(
        make<CardSelectViewController>(Callback<>(this, select), Callback<>(this, unfreeze), card,
                                       navigationController(), false, isAffordable, false));
}

void ManageTroopSelectViewController::connectManageTroopAPI(Ref<UserCard> card)
{
    Troop troop = UserData::getInstance()->troop();
    troop[_troopID] = card;
    std::array<int, 5> cardid{};
    std::ranges::transform(troop, cardid.begin(), [](const auto& member) { return member ? member->userCardID : 0; });

    const auto request = make<ManageTroopAPI>(cardid);
    request->onComplete(this, [this, card] {
        UserData::getInstance()->updateTroop(card, _troopID);
        popViewAndReload();
    });
    request->onError(this, [](const APIErrorEvent& error) { ArdentideUtil::alert(error.errorMessage); });
    request->load();
}

void ManageTroopSelectViewController::popViewAndReload()
{
    navigation->clearNavigationBar();
    navigation->swapRootViewControllerAnimated(make<ManageTroopViewController>(), false);
}
