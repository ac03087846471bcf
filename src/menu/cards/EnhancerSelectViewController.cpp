#include "menu/cards/EnhancerSelectViewController.h"

#include "model/CardGrowth.h"
#include "model/GameCalculations.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"

#include <algorithm>

EnhancerSelectViewController::EnhancerSelectViewController(Choice functionCallBack, Ref<UserCard> baseCard,
                                                           const Materials& enhancerCard) :
    CardChoiceViewController(CardGrowth::mostMaterials, 15),
    _functionCallBack(std::move(functionCallBack)), _baseCard(std::move(baseCard)), _alreadyEnhancerCard(enhancerCard)
{
}

void EnhancerSelectViewController::loadView()
{
    _grid = make<EnhancerSelectView>();
    showGrid(_grid);
    _grid->okTouch->clickNext(this, [this] { okTouchFunction(); });
    _unuseCard = UserData::getInstance()->spareCards();
    std::erase(_unuseCard, _baseCard);
    cardIconHandle();
}

void EnhancerSelectViewController::showTitleBar()
{
    showNavigationBarWithSortButton(WordDataManager::WordCode.selectenhancer, {this, [this] { popView(); }});
}

bool EnhancerSelectViewController::isChosenAtFirst(const UserCard& card) const
{
    return std::ranges::find(_alreadyEnhancerCard, &card, &Ref<UserCard>::get) != _alreadyEnhancerCard.end();
}

void EnhancerSelectViewController::addMark(int index, const UserCard&)
{
    _grid->addCheckIcon(index);
}

void EnhancerSelectViewController::showSums()
{
    _grid->updateExpAndGoldcostText(exp(), gold());
}

int EnhancerSelectViewController::exp() const
{
    int exp = 0;
    for (const auto& card : chosenCards()) exp += card->cardData()->enchantEXP(card->level);
    return exp;
}

int EnhancerSelectViewController::gold() const
{
    return GameCalculations::getEnchantCostByCardLevel(_baseCard->level) * int(chosenCards().size());
}

void EnhancerSelectViewController::okTouchFunction()
{
    Materials chosen;
    std::ranges::copy(chosenCards(), chosen.begin());
    _functionCallBack.finish(chosen, exp(), gold());
    popView();
}
