#pragma once

#include "rules/ElementComboData.h"
#include "rules/PuzzleToCardAttackData.h"

#include <array>
#include <map>
#include <optional>
#include <set>

/// Works out as what a move's combos count, one after another. Special gems count for the elements that have gone off
/// before them, as if two more gems of each were among theirs.
class MatchedElements {
public:
    struct Combo {
        std::string element;
        int cells;
    };
    std::vector<Combo> add(const PuzzleToCardAttackData& combo);

private:
    std::set<std::string> _matched;
};

/// What a troop brings to its combos, by deck slot.
struct ComboTroop {
    std::array<std::string, 6> elements; ///< empty where there is no card
    std::array<double, 6> attacks{};
    double baseRCR = 0;
};

/// What a whole move brings to each card and to the hearts.
struct ComboTotals {
    ComboTotals(const std::vector<PuzzleToCardAttackData>& combos, const ComboTroop& troop, int combo);

    std::vector<std::optional<ElementComboData>> cardComboDatas; ///< by deck slot
    std::optional<ElementComboData> heartComboData;
    std::map<std::string, int> numComboPerElement;

    bool hits() const; ///< somebody got something

    /// Takes the attack from cards that don't meet the stage's condition, one of GameValue. Returns whether any keeps
    /// its attack.
    bool applyCondition(int condition);
};
