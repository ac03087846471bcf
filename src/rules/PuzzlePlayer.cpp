#include "rules/PuzzlePlayer.h"

#include <algorithm>

using namespace PuzzleSetting;

std::vector<Boom> cascade(Puzzle puzzle)
{
    std::vector<Boom> all;
    while (true) {
        auto booms = BoomFinder::getBoom(puzzle);
        if (booms.empty()) return all;
        for (const auto& boom : booms)
            for (const auto& cell : boom.cells) puzzle[cell.column][cell.row].clear();
        for (auto& column : puzzle)
            std::stable_partition(column.begin(), column.end(), [](const auto& gem) { return !gem.empty(); });
        std::ranges::move(booms, std::back_inserter(all));
    }
}

namespace {
constexpr std::size_t beam = 40; ///< ways that are followed at the same time
constexpr int mostSteps = 14;

struct Way {
    PuzzleMove move;
    Puzzle puzzle;
    double worth = 0;
};

/// Pairs that lie together promise more.
double promise(const Puzzle& puzzle)
{
    int pairs = 0;
    for (int column = 0; column < NUM_COLUMN; ++column)
        for (int row = 0; row < NUM_ROW; ++row) {
            if (column + 1 < NUM_COLUMN) pairs += puzzle[column][row] == puzzle[column + 1][row];
            if (row + 1 < NUM_ROW) pairs += puzzle[column][row] == puzzle[column][row + 1];
        }
    return pairs * 0.05;
}
}

PuzzleMove findMove(const Puzzle& puzzle, int combos, const MoveLiking& liking)
{
    std::vector<Way> ways;
    for (int column = 0; column < NUM_COLUMN; ++column)
        for (int row = 0; row < NUM_ROW; ++row) ways.push_back({{{column, row}, {}, {}}, puzzle});

    PuzzleMove best;
    double most = -1;
    const double enough = combos + 1; // and liked
    for (int step = 0; step < mostSteps; ++step) {
        std::vector<Way> longer;
        for (const auto& way : ways) {
            const auto& done = way.move.way;
            const Cell at = done.empty() ? way.move.gem : done.back();
            const Cell before = done.size() < 2 ? way.move.gem : done[done.size() - 2];
            for (const Cell next : {Cell{at.column - 1, at.row}, Cell{at.column + 1, at.row},
                                    Cell{at.column, at.row - 1}, Cell{at.column, at.row + 1}})
            {
                if (next.column < 0 || next.column >= NUM_COLUMN || next.row < 0 || next.row >= NUM_ROW) continue;
                if (!done.empty() && next == before) continue;
                Way further = way;
                further.move.way.push_back(next);
                std::swap(further.puzzle[at.column][at.row], further.puzzle[next.column][next.row]);
                further.move.booms = cascade(further.puzzle);
                const double value = std::min<double>(combos, further.move.booms.size()) + liking(further.move.booms);
                further.worth = value + promise(further.puzzle);
                if (value > most) {
                    most = value;
                    best = further.move;
                }
                longer.push_back(std::move(further));
            }
        }
        if (most >= enough) return best;
        std::ranges::sort(longer, std::greater(), &Way::worth);
        if (longer.size() > beam) longer.resize(beam);
        ways = std::move(longer);
    }
    return best;
}
