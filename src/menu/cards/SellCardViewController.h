#pragma once

#include "menu/cards/CardChoiceViewController.h"
#include "menu/cards/SellCardView.h"
#include "menu/cards/SellConfirmViewController.h"

/// Sells cards that are in no slot of the troop, up to ten at a time.
class SellCardViewController final : public CardChoiceViewController {
public:
    SellCardViewController() : CardChoiceViewController(SellCardView::limitCardSell, 20) {}

    void destroy() override;

protected:
    void loadView() override;
    void showTitleBar() override;
    CardChoiceView* grid() const override { return _grid; }
    const SortCard::Cards& offeredCards() const override { return _unuseCard; }
    void addMark(int index, const UserCard& card) override;
    void showMark(int index, bool visible) override { _grid->showPriceBar(index, visible); }
    void showSums() override;

private:
    int currentCardValue() const;
    void sellPopupClick();
    void resetPage();

    SortCard::Cards _unuseCard;
    Ref<SellCardView> _grid;
    Weak<SellConfirmViewController> _question;
};
