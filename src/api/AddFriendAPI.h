#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Asks a player to be friends, or accepts a player who has asked.
class AddFriendAPI : public BaseCheckXTokenAPI {
public:
    explicit AddFriendAPI(const std::string& friendid) : BaseCheckXTokenAPI("api/friend/add", {{"friendid", friendid}})
    {
        isAboutNow = true; // the other player may have refused since an earlier one
    }
};
