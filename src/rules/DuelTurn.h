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

    const ActiveSkill* copiedShield = nullptr; ///< a protection that a card has copied from another
    int copiedShieldTurn = 0;                  ///< rounds that it still runs

    const ActiveSkill* curse = nullptr; ///< one that leaves it no RCR
    int curseTurn = 0;                  ///< turns of its own that it still runs
};

/// Plays a turn by the battle's rules and without a screen, as a player who finds so many combos would. Skills are used
/// as soon as they are ready and of use.
AllDuelPackageData playDuelTurn(const DuelSide& own, const DuelSide& other, std::optional<Puzzle> board, int combos);

/// Whether such a player ever uses a skill.
bool canPlay(const ActiveSkill& skill);

/// Leaves both sides as a turn has left them.
void follow(const AllDuelPackageData& turn, DuelSide& mover, DuelSide& other);

/// How a duel may go.
struct DuelForecast {
    bool won = false; ///< by the own side
    int turns = 0;    ///< of both together
};

/// Plays a whole duel in no time, since its combos come by chance: about as many as each side aims at in a move.
DuelForecast forecast(const DuelSide& own, double ownCombos, const DuelSide& other, double otherCombos);
