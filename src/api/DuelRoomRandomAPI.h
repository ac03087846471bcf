#pragma once

#include "api/DuelRoomRequest.h"
#include "api/EnergyNotice.h"

/// Asks for a duel with anybody.
class DuelRoomRandomAPI : public DuelRoomRequest {
public:
    /// Names the player whose card comes along.
    explicit DuelRoomRandomAPI(const std::string& friendid) :
        DuelRoomRequest("api/duel/random_start", {{"friendid", friendid}})
    {
    }

protected:
    void successHandler(const Value& data) override
    {
        DuelRoomRequest::successHandler(data);
        announceFullEnergy(player(), player().energy());
    }
};
