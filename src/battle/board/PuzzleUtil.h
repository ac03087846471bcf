#pragma once

#include "display/Image.h"
#include "rules/DiamondData.h"
#include "rules/PuzzleSetting.h"

#include <string_view>

/// Where things lie on the gem board, in points from its top left corner, and on the row of cards above it.
namespace PuzzleUtil {
inline constexpr double PUZZLE_WIDTH = 640;
inline constexpr double PUZZLE_HEIGHT = 511;
inline constexpr double ITEM_WIDTH = PUZZLE_WIDTH / PuzzleSetting::NUM_COLUMN;
inline constexpr double ITEM_HEIGHT = PUZZLE_HEIGHT / PuzzleSetting::NUM_ROW;

/// The left edge of a column, and the top edge of a row.
constexpr double getXByColumn(int column)
{
    return column * ITEM_WIDTH;
}
constexpr double getYByRow(int row)
{
    return PUZZLE_HEIGHT - ITEM_HEIGHT * (row + 1);
}

/// The cell under a point; outside the board the nearest one.
Cell getCellByPoint(Point point);

/// The middle of a card's slot.
double getCenterXCardOf(int slot);

/// A new picture of a gem; special ones glitter. Null for a word that is no gem.
Ref<Node> getDiamondImage(std::string_view element);
}
