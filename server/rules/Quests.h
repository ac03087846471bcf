#pragma once

#include "server/rules/Cards.h"
#include "server/rules/Stages.h"

#include <optional>

/// A battle that has begun.
struct Battle {
    int id = 0;
    std::string serial; ///< names it in the report of its end
    const CQuestLevelData* level = nullptr;
    std::vector<Fight> stages; ///< with what their monsters drop this time
};

/// What the game tells of a battle that was won. Only for the record, which takes no more than the best troop could do
/// on the luckiest board; the reward was settled when the battle began.
struct Feat {
    int mostCombo = 0;
    int mostAttack = 0;
    int mostHeal = 0;
};

/// The extra reward for the last level of a series or an episode.
struct ClearReward {
    int exp = 0;
    int gems = 0;
    int coin = 0;
    int energyBottle = 0;
    int lifeBottle = 0;
    std::vector<OwnedCard> cards = {};
};

struct Victory {
    const CQuestLevelData* level = nullptr;
    std::string series; ///< names
    std::string episode;
    int exp = 0;
    int coin = 0;
    std::vector<OwnedCard> cards;
    std::optional<ClearReward> seriesCleared;
    std::optional<ClearReward> episodeCleared;
};

namespace quests {
/// Begins a level for its energy. The very first battle is free until it is won, and however often it is begun, it is
/// one and the same.
Battle begin(Database& db, Player& player, int level, int companionCard);

/// Finds room for a battle that was won in the player's time, after all that were won before. Throws a Refusal while
/// nobody can have fought so fast; the battle may be told of again later.
void findTime(Database& db, Player& player, const std::string& serial);

/// Rewards a battle that was won. A battle is rewarded once; told again, it only names its reward.
Victory finish(Database& db, Player& player, const std::string& serial, const Feat& told);

/// Takes a life bottle to go on with a lost battle.
void revive(Database& db, Player& player, int battle);
}
