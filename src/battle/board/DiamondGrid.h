#pragma once

#include "battle/board/PuzzleDiamond.h"
#include "rules/Puzzle.h"

/// The board's gems by column, from the bottom up. Between moves each column holds five; while gems go off, some places
/// are empty.
struct DiamondGrid : std::array<std::vector<Ref<PuzzleDiamond>>, PuzzleSetting::NUM_COLUMN> {
    Ref<PuzzleDiamond>& at(Cell cell) { return (*this)[cell.column][cell.row]; }

    /// Takes a gem away; those above it will fall.
    void empty(Cell cell)
    {
        auto& column = (*this)[cell.column];
        for (std::size_t row = cell.row + 1; row < column.size(); ++row)
            if (column[row]) column[row]->removeUnderRow(1);
        column[cell.row] = nullptr;
    }

    /// Closes the gaps.
    void compact()
    {
        for (auto& column : *this) std::erase(column, nullptr);
    }

    /// What lies where. Every place must hold a gem.
    Puzzle puzzle() const
    {
        Puzzle puzzle;
        for (int column = 0; column < PuzzleSetting::NUM_COLUMN; ++column)
            for (int row = 0; row < PuzzleSetting::NUM_ROW; ++row)
                puzzle[column][row] = (*this)[column][row]->element();
        return puzzle;
    }
};
