#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Ends a friendship, or refuses a player who has asked for it.
class RemoveFriendAPI : public BaseCheckXTokenAPI {
public:
    explicit RemoveFriendAPI(const std::string& friendid) :
        BaseCheckXTokenAPI("api/friend/subtract", {{"friendid", friendid}})
    {
    }
};
