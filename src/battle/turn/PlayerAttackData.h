#pragma once

#include "battle/turn/AttackOpponentData.h"
#include "rules/ElementComboData.h"
#include "rules/PuzzleToCardAttackData.h"

#include <optional>

/// What one move of the player brings, filled step by step.
struct PlayerAttackData {
    bool isMoreOrEqual5 = false; ///< there was a combo of five or more gems
    std::vector<PuzzleToCardAttackData> puzzleToCardAttackDatas;
    std::vector<std::optional<ElementComboData>> cardComboDatas; ///< by deck slot; empty when nothing hit
    std::optional<ElementComboData> heartComboData;
    std::vector<AttackOpponentData> attackOpponentData; ///< card after card

    void reset() { *this = {}; }
};
