#pragma once

#include "battle/Done.h"
#include "display/Geometry.h"
#include "rules/DiamondData.h"

/// Leads through a turn: what the board reports becomes totals on the cards, then blows, heals and the monsters'
/// answer.
class PlayerAttackStepController : public Object {
public:
    /// A move has ended. Then comes each combo of the cascade, and at last endCombo(), also when nothing lined up.
    void startTurn();
    void markMoreOrEqual5();
    void combo(const BoomDiamonds& cells, const std::string& element, Point point);
    void endCombo();
};
