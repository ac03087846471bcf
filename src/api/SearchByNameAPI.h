#pragma once

#include "api/BaseCheckXTokenAPI.h"
#include "api/PlayerReplies.h"

/// Finds players by name.
class SearchByNameAPI : public BaseCheckXTokenAPI {
public:
    explicit SearchByNameAPI(const std::string& name) : BaseCheckXTokenAPI("api/friend/searchname", {{"name", name}}) {}

    std::vector<FriendData> searchedList;

protected:
    void successHandler(const XmlNode& reply) override { searchedList = readFriends(reply); }
};
