#pragma once

#include "model/UserCard.h"

/// Another player, as friend lists and companions show them.
struct FriendData {
    std::string name;
    std::string id;
    int level = 0;
    int fragment = 0;
    std::string element;
    int worldrank = 0;
    std::string fbuid;
    Ref<UserCard> card; ///< the card that they show
};
