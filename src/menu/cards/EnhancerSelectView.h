#pragma once

#include "menu/cards/CardChoiceView.h"

class EnhancerSelectView final : public CardChoiceView {
public:
    UIScrollView* initWithFrame(CGRect frame) override;

    /// What the chosen cards bring, and what it costs to feed them.
    void updateExpAndGoldcostText(int exp, int gold);
};
