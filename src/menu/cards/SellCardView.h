#pragma once

#include "menu/cards/CardChoiceView.h"

class SellCardView final : public CardChoiceView {
public:
    static constexpr int limitCardSell = 10;

    UIScrollView* initWithFrame(CGRect frame) override;

    void updateText(int cardCount, int gold);
};
