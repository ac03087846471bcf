#pragma once

#include <string>

/// What a card, or the hearts, got out of one move.
struct ElementComboData {
    int cardIndex = 0;     ///< the card's deck slot; HEART_INDEX for the hearts
    double baseAttack = 0; ///< the combos' worth before their number multiplies it; for the hearts the heal
    int combo = 0;         ///< combos of the whole move, with all bonuses
    int numBoom = 0;       ///< gems in the card's largest combo; in the first of the hearts
    std::string element;

    static constexpr int HEART_INDEX = 7;
};
