#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

/// A buff or curse that runs, named by whose skill it is.
struct BuffState {
    bool isplayer = false; ///< a card's skill; otherwise a monster's
    int index = 0;         ///< the card's deck slot, or the monster's place in its stage, which may be over
    int skillID = 0;       ///< a copied skill is not the card's own
    int aliveActiveRound = 0;

    bool operator==(const BuffState&) const = default;
};

/// How far a card's skill has charged.
struct CardState {
    int turn = -1;
    bool isready = false;

    bool operator==(const CardState&) const = default;
};

struct MonsterState {
    double hp = 0; ///< 0 once it is beaten
    int turn = 0;
    int remainturn = 0; ///< turns until its skill
    bool coinonceperdead = false;
    bool cardonceperdead = false;
    std::vector<BuffState> monbufflists;

    bool operator==(const MonsterState&) const = default;
};

/// A quest battle between two moves: all that it needs to go on later.
struct BattleState {
    std::array<std::array<std::string, 5>, 6> puzzleLists; ///< the kinds of the gems by column and row
    int numcoin = 0;                                       ///< the counters of the top bar
    int numcard = 0;
    double playerhp = 0;
    std::array<CardState, 6> playercardturnLists;
    std::vector<BuffState> playerBuffLists;
    int currentbattleindex = 0; ///< the stage
    bool skipsturn = false;     ///< a curse holds the player back: the monsters act next

    /// By place in the stage. To save, those on the field are enough; the others stay as they were.
    std::map<int, MonsterState> monsters;
};
