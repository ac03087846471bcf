#pragma once

#include <string>
#include <vector>

/// A place on the gem board.
struct Cell {
    int column = -1;
    int row = -1;
    bool operator==(const Cell&) const = default;
};

/// A gem of a combo, as it was when the combo was found.
struct DiamondData {
    int column = -1;
    int row = -1;
    std::string type; ///< a word of Elements
    bool operator==(const DiamondData&) const = default;
};

/// The gems that go off together.
using BoomDiamonds = std::vector<DiamondData>;
