#pragma once

#include "api/DuelRoomRequest.h"

/// Opens a duel room for friends.
class CreateRoomAPI : public DuelRoomRequest {
public:
    CreateRoomAPI(const std::string& friendid, bool usepassword, const std::string& password = {}) :
        DuelRoomRequest("api/duel/roomcreate",
                        {{"friendid", friendid}, {"usepassword", usepassword ? "true" : "false"}})
    {
        if (usepassword) uv["password"] = password;
    }
};
