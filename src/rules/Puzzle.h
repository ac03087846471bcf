#pragma once

#include "rules/DiamondData.h"
#include "rules/PuzzleSetting.h"

#include <array>
#include <optional>

/// The gems of a board by column and row, each a word of Elements.
using Puzzle = std::array<std::array<std::string, PuzzleSetting::NUM_ROW>, PuzzleSetting::NUM_COLUMN>;

/// A board of these elements on which nothing lines up yet.
Puzzle dealPuzzle(const std::vector<std::string_view>& elements);

/// What goes off together: runs of three or more of an element, with all that cross them.
struct Boom {
    BoomDiamonds cells;
    std::optional<DiamondData> special; ///< the special gem that takes the place of one of them
};

/// Finds what lines up on a board.
namespace BoomFinder {
bool hasAnyBoom(const Puzzle& puzzle);

/// In the order in which they go off.
std::vector<Boom> getBoom(const Puzzle& puzzle);
}

/// The way that a gem takes from one cell to another: slantwise first, then straight. Without the first cell.
std::vector<Cell> findPath(Cell from, Cell to);
