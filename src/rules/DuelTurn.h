#pragma once

#include "model/BattleDeck.h"
#include "rules/AllDuelPackageData.h"

/// A side of a duel as it stands before a turn.
struct DuelSide {
    BattleDeck deck;
    std::string element;
    std::optional<int> hp;  ///< none for a troop that is still unhurt
    SkillCounters counters; ///< none before the first turn
};

/// Plays a turn by the battle's rules and without a screen, as a player who finds so many combos would. Skills
/// that strike or heal are used as soon as they are ready, the others never.
AllDuelPackageData playDuelTurn(const DuelSide& own, const DuelSide& other, std::optional<Puzzle> board, int combos);
