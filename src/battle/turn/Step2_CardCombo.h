#pragma once

#include "battle/turn/BaseStep.h"
#include "rules/ComboTotals.h"

/// When the board rests: each card's number is multiplied by the combos, and the hearts heal.
class Step2_CardCombo : public BaseStep {
public:
    using BaseStep::BaseStep;
    void start();

private:
    void countComboCard(ComboTotals totals);
    void finish(ComboTotals& totals);
};
