#include "rules/Puzzle.h"

#include "base/Random.h"

#include <algorithm>

Puzzle dealPuzzle(const std::vector<std::string_view>& elements)
{
    Puzzle puzzle;
    // With two elements it takes some thousand tries, a few milliseconds; with one there is no such board.
    for (int tries = 0; tries < 20'000; ++tries) {
        for (auto& column : puzzle)
            for (auto& gem : column) gem = elements[chance::below(static_cast<int>(elements.size()))];
        if (!BoomFinder::hasAnyBoom(puzzle)) break;
    }
    return puzzle;
}

std::vector<Cell> findPath(Cell from, Cell to)
{
    std::vector<Cell> path;
    while (!(from == to)) {
        from.column += std::clamp(to.column - from.column, -1, 1);
        from.row += std::clamp(to.row - from.row, -1, 1);
        path.push_back(from);
    }
    return path;
}
