#pragma once

#include "rules/DiamondData.h"

/// One combo as the board reported it.
struct PuzzleToCardAttackData {
    BoomDiamonds boomDiamondDatas;
    std::string element; ///< "special" when special gems went off
};
