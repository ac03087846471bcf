#include "menu/cards/CardChoiceViewController.h"

#include "menu/cards/CardDetailViewController.h"
#include "menu/cards/LongPress.h"

void CardChoiceViewController::cardIconHandle()
{
    const bool isFirst = std::exchange(_offers, {}).empty();
    for (const auto& card : getSortedCard(offeredCards())) {
        const int index = int(_offers.size());
        const auto icon = cardIcon(*card);
        icon->touch->clickNext(this, [this, index] { tap(index); });
        make<LongPress>(icon->touch, 300ms, _mostDrift)->held(this, [this, card] {
            CardDetailViewController::showOver(this, card);
        });
        _offers.push_back({card, icon});
        grid()->addImageCardWithText(icon);
        addMark(index, *card);
        choose(index, isChosenAtFirst(*card));
    }
    if (!isFirst || !chosenCards().empty()) showSums();
}

void CardChoiceViewController::tap(int index)
{
    const bool isChosen = _offers[index].icon->Dim();
    if (!isChosen && int(chosenCards().size()) >= _most) return;
    choose(index, !isChosen);
    showSums();
}

void CardChoiceViewController::choose(int index, bool value)
{
    _offers[index].icon->Dim(value);
    showMark(index, value);
}

SortCard::Cards CardChoiceViewController::chosenCards() const
{
    SortCard::Cards chosen;
    for (const auto& [card, icon] : _offers)
        if (icon->Dim()) chosen.push_back(card);
    return chosen;
}
