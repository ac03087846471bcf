#pragma once

#include "model/UserCard.h"

/// A player whose card may come along into a battle.
struct FightingPartnerData {
    Ref<UserCard> card;
    std::string playerID;
    std::string element;
    int level = 0;
    std::string name;
    int fragment = 0;
    bool isFriend = false;
    int worldranking = 0;
    std::string fbuid;
};
