#pragma once

#include "model/UserCard.h"

/// What a quest level has brought.
struct EndBattleData {
    std::string level; ///< its name
    int levelID = 0;
    std::string series;
    std::string episode;
    int expRecive = 0;
    int coinRecive = 0;
    bool isSeriesClear = false;
    bool isEpisodeClear = false;
    std::vector<Ref<UserCard>> rewardCard;
};

/// The extra reward for the last level of a series or an episode.
struct SpacialFinishBattleData {
    int exp = 0;
    int gems = 0;
    int coin = 0;
    int energybottle = 0;
    int lifebottle = 0;
    std::vector<Ref<UserCard>> rewardCard;
};
