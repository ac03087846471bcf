#pragma once

#include "api/BaseCheckXTokenAPI.h"
#include "api/PlayerReplies.h"

/// Lists the player's friends.
class FriendsList : public BaseCheckXTokenAPI {
public:
    FriendsList() : BaseCheckXTokenAPI("api/friend") {}

    std::vector<FriendData> friends;

protected:
    void successHandler(const XmlNode& reply) override { friends = readFriends(reply); }
};
