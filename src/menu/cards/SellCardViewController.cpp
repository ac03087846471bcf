#include "menu/cards/SellCardViewController.h"

#include "menu/cards/BagCounter.h"
#include "menu/pages/PageModel.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "shell/GoogleAnalyticsManager.h"

void SellCardViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_SellCard");
    _grid = make<SellCardView>();
    showGrid(_grid);
    _grid->okTouch->clickNext(this, [this] { sellPopupClick(); });
    _unuseCard = UserData::getInstance()->spareCards();
    cardIconHandle();
    tween(_grid, 0.8s).delay(0.3s).from(prop::alpha, 0).ease(ease::quintOut);
}

void SellCardViewController::showTitleBar()
{
    showNavigationBarWithSortButton(WordDataManager::WordCode.sell,
                                    {this, [] { PageModel::getInstance().changePage(PageModel::PAGE_INVENTORY); }},
                                    true);
    navigationBar->addChild(make<BagCounter>());
}

void SellCardViewController::addMark(int index, const UserCard& card)
{
    _grid->addPriceBar(index, card.cardData()->sellPrice(card.level));
}

void SellCardViewController::showSums()
{
    _grid->updateText(int(chosenCards().size()), currentCardValue());
}

int SellCardViewController::currentCardValue() const
{
    int value = 0;
    for (const auto& card : chosenCards()) value += card->cardData()->sellPrice(card->level);
    return value;
}

void SellCardViewController::sellPopupClick()
{
    const auto cards = chosenCards();
    if (cards.empty()) return;
    const auto question =
        make<SellConfirmViewController>(Callback<>(this, [this] { resetPage(); }), cards, currentCardValue());
    _question = question.get();
    calloutViewController()->slideUp(question);
}

void SellCardViewController::resetPage()
{
    navigation->clearNavigationBar();
    navigation->changeViewController(make<SellCardViewController>());
    destroy();
}

void SellCardViewController::destroy()
{
    if (_question) _question->close(); // the player may not own these cards any more
    CardChoiceViewController::destroy();
}
