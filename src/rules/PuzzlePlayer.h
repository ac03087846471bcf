#pragma once

#include "rules/Puzzle.h"

/// A move on the board: a gem, and the cells through which it goes.
struct PuzzleMove {
    Cell gem;
    std::vector<Cell> way;
    std::vector<Boom> booms; ///< what goes off, without the gems that fall in from above
};

/// What goes off on a board, one fall after another, when nothing falls in from above.
std::vector<Boom> cascade(Puzzle puzzle);

/// Looks for a move that brings so many combos, as a player of that strength would: not the best there is, but the
/// first that is good enough. Steps go up, down and to the sides.
PuzzleMove findMove(const Puzzle& puzzle, int combos, int mostSteps = 14);
