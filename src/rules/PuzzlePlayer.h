#pragma once

#include "rules/Puzzle.h"

#include <functional>

/// A move on the board: a gem, and the cells through which it goes.
struct PuzzleMove {
    Cell gem;
    std::vector<Cell> way;
    std::vector<Boom> booms; ///< what goes off, without the gems that fall in from above
};

/// What goes off on a board, one fall after another, when nothing falls in from above.
std::vector<Boom> cascade(Puzzle puzzle);

/// How well a move serves what its player needs just now, from 0 to 1.
using MoveLiking = std::function<double(const std::vector<Boom>&)>;

/// Looks for a move that brings so many combos, as a player of that strength would: not the best there is, but the
/// first that is good enough and that the player likes in full. Steps go up, down and to the sides.
PuzzleMove findMove(
    const Puzzle& puzzle, int combos, const MoveLiking& liking = [](const auto&) { return 1.0; });
