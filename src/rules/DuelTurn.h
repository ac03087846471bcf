#pragma once

#include "model/BattleDeck.h"
#include "rules/AllDuelPackageData.h"

/// A side of a duel as it stands before a turn.
struct DuelSide {
    BattleDeck deck;
    std::string element;
    std::optional<int> hp;     ///< none for a troop that is still unhurt
    SkillCounters counters;    ///< none before the first turn
    std::vector<int> buffTurn; ///< rounds that each card's buff still runs
};

/// Plays a turn by the battle's rules and without a screen, as a player who finds so many combos would. Skills are used
/// as soon as they are ready and of use.
AllDuelPackageData playDuelTurn(const DuelSide& own, const DuelSide& other, std::optional<Puzzle> board, int combos);

/// Whether such a player ever uses a skill.
bool canPlay(const ActiveSkill& skill);

/// Leaves both sides as a turn has left them.
void follow(const AllDuelPackageData& turn, DuelSide& mover, DuelSide& other);

/// How duels between two sides mostly go.
struct DuelForecast {
    double lead = 0; ///< what is left of the first side's life at the end less what is left of the other's, 0 to 1 each
    double turns = 0; ///< of both together
};

/// Plays some whole duels in no time, since their combos come by chance: few in the first ones, more in the last.
DuelForecast forecast(const DuelSide& first, const DuelSide& second);
