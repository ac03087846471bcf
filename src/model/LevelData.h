#pragma once

#include "model/MonsterData.h"

#include <cstdint>
#include <vector>

/// The quest level being played, as the server described it at its start. It never changes: a battle keeps what it
/// works out from it to itself, because a battle that is taken up again starts from this record.
struct LevelData {
    int levelID = 0;
    std::string name;
    int backgroundID = 0;
    std::uint32_t playingid = 0; ///< names this play of the level
    std::string serial;          ///< goes back to the server with the result
    int climate = 0;
    bool survival = false;
    bool gem_fire = false; ///< which gems fall on the board
    bool gem_water = false;
    bool gem_forest = false;
    bool gem_dark = false;
    bool gem_light = false;
    bool gem_heart = false;
    std::vector<int> battleCondition;                  ///< for each stage
    std::vector<std::vector<MonsterData>> battleStage; ///< the monsters of each stage
    std::vector<std::string> rewardCards;
};
