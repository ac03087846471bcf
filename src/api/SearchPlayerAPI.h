#pragma once

#include "api/BaseCheckXTokenAPI.h"
#include "api/PlayerReplies.h"

/// Finds a player by id.
class SearchPlayerAPI : public BaseCheckXTokenAPI {
public:
    explicit SearchPlayerAPI(const std::string& friendid) :
        BaseCheckXTokenAPI("api/friend/search", {{"friendid", friendid}})
    {
    }

    FriendData friendData;

protected:
    void successHandler(const XmlNode& reply) override { friendData = readFriend(reply.child("friend")); }
};
