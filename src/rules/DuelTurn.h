#pragma once

#include "model/BattleDeck.h"
#include "rules/AllDuelPackageData.h"

/// A side of a duel as it stands before a turn.
struct DuelSide {
    BattleDeck deck;
    std::string element;
    std::optional<int> hp; ///< none for a troop that is still unhurt
};

/// Plays a turn by the battle's rules and without a screen, as a player who finds so many combos would. Skills that a
/// tap would use stay unused.
AllDuelPackageData playDuelTurn(const DuelSide& own, const DuelSide& other, std::optional<Puzzle> board, int combos);
