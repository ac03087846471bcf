#pragma once

#include "battle/turn/BaseStep.h"
#include "rules/ComboTotals.h"

/// While gems go off: each combo flies to the cards of its element, whose numbers grow.
class Step1_PuzzleToCard : public BaseStep {
public:
    explicit Step1_PuzzleToCard(Done nextStep);

    void combo(const BoomDiamonds& cells, const std::string& element, Point point);
    void endCombo();

private:
    void attackToCard(const std::string& element, int cells, Point point);
    void lightBadge(const std::string& element, int cells);

    std::vector<PuzzleToCardAttackData> _puzzleToCardAttackDatas;
    MatchedElements _matched;
    std::array<double, 6> _cardAttackTotal{};
    double _heartTotal = 0;
    std::optional<AllDone> _flying;
};
