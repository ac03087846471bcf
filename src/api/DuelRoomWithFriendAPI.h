#pragma once

#include "api/DuelRoomRequest.h"
#include "api/EnergyNotice.h"

/// Joins a friend's duel room.
class DuelRoomWithFriendAPI : public DuelRoomRequest {
public:
    DuelRoomWithFriendAPI(int duelid, const std::string& password, const std::string& friendid) :
        DuelRoomRequest("api/duel/joinroom",
                        {{"duelid", std::to_string(duelid)}, {"password", password}, {"friendid", friendid}})
    {
    }

protected:
    void successHandler(const Value& data) override
    {
        DuelRoomRequest::successHandler(data);
        announceFullEnergy(player(), player().energy());
    }
};
