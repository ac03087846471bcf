#pragma once

#include "api/BaseCheckXTokenAPI.h"
#include "api/PlayerReplies.h"

/// Lists the players who would like to be friends.
class FriendRequestList : public BaseCheckXTokenAPI {
public:
    FriendRequestList() : BaseCheckXTokenAPI("api/friend/requestlist") {}

    std::vector<FriendData> requestedfriends;

protected:
    void successHandler(const XmlNode& reply) override
    {
        requestedfriends = readFriends(reply);
        player().friendsRequest = static_cast<int>(requestedfriends.size());
    }
};
