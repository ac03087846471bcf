#include "model/Elements.h"
#include "rules/Puzzle.h"

#include <algorithm>
#include <cmath>
#include <utility>

using namespace PuzzleSetting;

namespace {
/// Three or more gems of an element in a line. Runs that cross gather in one of them.
struct Run {
    BoomDiamonds cells;
    BoomDiamonds crossings; ///< where others cross the runs that have gathered here
    int group = 0;          ///< 0 while nothing has crossed it
    bool struck = false;    ///< it has gone into another one
};
using Runs = std::vector<Run>;

bool sameCell(const DiamondData& a, const DiamondData& b)
{
    return a.column == b.column && a.row == b.row;
}

bool holds(const BoomDiamonds& cells, const DiamondData& cell)
{
    return std::ranges::any_of(cells, [&cell](const auto& other) { return sameCell(cell, other); });
}

void addOnce(BoomDiamonds& cells, const DiamondData& cell)
{
    if (!holds(cells, cell)) cells.push_back(cell);
}

/// Adds the runs of a line of so many cells.
template <class CellAt>
void findInLine(int length, CellAt cellAt, Runs& runs)
{
    for (int begin = 0, end = 0; begin < length; begin = end) {
        const DiamondData first = cellAt(begin);
        for (end = begin + 1; end < length && cellAt(end).type == first.type;) ++end;
        if (end - begin < 3 || !Elements::isGem(first.type)) continue;
        auto& run = runs.emplace_back();
        for (int i = begin; i < end; ++i) run.cells.push_back(cellAt(i));
    }
}

Runs findInEachRow(const Puzzle& puzzle)
{
    Runs runs;
    for (int row = 0; row < NUM_ROW; ++row)
        findInLine(
            NUM_COLUMN,
            [&](int column) {
                return DiamondData{column, row, puzzle[column][row]};
            },
            runs);
    return runs;
}

Runs findInEachColumn(const Puzzle& puzzle)
{
    Runs runs;
    for (int column = 0; column < NUM_COLUMN; ++column)
        findInLine(
            NUM_ROW,
            [&](int row) {
                return DiamondData{column, row, puzzle[column][row]};
            },
            runs);
    return runs;
}

/// Takes the cells of another run in. A cell that both have is a crossing.
void merge(Run& main, Run& other)
{
    for (const auto& cell : std::exchange(other.crossings, {})) addOnce(main.crossings, cell);
    for (const auto& cell : other.cells) {
        if (holds(main.cells, cell))
            addOnce(main.crossings, cell);
        else
            main.cells.push_back(cell);
    }
    other.struck = true;
}

/// Makes one of all runs that cross, directly or through others. Which run gathers the others decides when they go off
/// and where the special gem lies.
void fuseBoomRowWithBoomColumn(Runs& rows, Runs& columns)
{
    std::vector<Run*> mains{nullptr}; // of each group
    const auto join = [&mains](Run& run, int group) {
        merge(*mains[group], run);
        run.group = group;
    };

    // What a run gathers belongs to its group already, so that it never brings a false crossing.
    for (auto& row : rows)
        for (auto& column : columns) {
            const bool cross =
                std::ranges::any_of(row.cells, [&column](const auto& cell) { return holds(column.cells, cell); });
            if (!cross || (row.group && row.group == column.group)) continue;
            if (!row.group && !column.group) {
                row.group = static_cast<int>(mains.size());
                mains.push_back(&row);
            }
            if (!column.group)
                join(column, row.group);
            else if (!row.group)
                join(row, column.group);
            else {
                const int absorbed = column.group;
                merge(*mains[row.group], *mains[absorbed]);
                for (auto* runs : {&rows, &columns})
                    for (auto& run : *runs)
                        if (run.group == absorbed) run.group = row.group;
            }
        }
}

/// The crossing nearest to the middle of all.
DiamondData createDiamondDataAtPlus(const BoomDiamonds& crossings)
{
    double column = 0, row = 0;
    for (const auto& cell : crossings) column += cell.column, row += cell.row;
    column /= crossings.size(), row /= crossings.size();
    const auto distance = [=](const DiamondData& cell) {
        return std::abs(cell.row - row) + std::abs(cell.column - column);
    };
    const auto nearest = std::ranges::min_element(crossings, {}, distance);
    return {nearest->column, nearest->row, std::string(Elements::SPECIAL_PLUS)};
}

std::optional<DiamondData> createSpecialDiamond(const Run& run)
{
    if (!run.crossings.empty()) return createDiamondDataAtPlus(run.crossings);
    if (run.cells.size() < 5) return std::nullopt;
    const auto &first = run.cells.front(), &last = run.cells.back();
    const auto kind = first.row == last.row ? Elements::SPECIAL_ROW : Elements::SPECIAL_COLUMN;
    return DiamondData{(first.column + last.column) / 2, (first.row + last.row) / 2, std::string(kind)};
}
}

bool BoomFinder::hasAnyBoom(const Puzzle& puzzle)
{
    return !findInEachRow(puzzle).empty() || !findInEachColumn(puzzle).empty();
}

std::vector<Boom> BoomFinder::getBoom(const Puzzle& puzzle)
{
    auto rows = findInEachRow(puzzle), columns = findInEachColumn(puzzle);
    fuseBoomRowWithBoomColumn(rows, columns);
    std::vector<Boom> booms;
    for (auto* runs : {&rows, &columns})
        for (auto& run : *runs)
            if (!run.struck) booms.push_back({run.cells, createSpecialDiamond(run)});
    return booms;
}
