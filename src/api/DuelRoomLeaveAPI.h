#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"

/// Leaves a duel, or a room in which one waits for it and whose energy comes back. Nobody has to wait for the answer.
/// On a broken line it may come late, so it names the duel; another one goes on.
class DuelRoomLeaveAPI : public BaseCheckXTokenJSONAPI {
public:
    explicit DuelRoomLeaveAPI(int duelid) :
        BaseCheckXTokenJSONAPI("api/duel/leave", {{"duelid", std::to_string(duelid)}}, Indicator::none)
    {
        changesNothing = false;
    }

protected:
    void ioErrorHandler() override { reloadComingUp(); }
    void successHandler(const Value& data) override
    {
        if (!wasAlone())
            doubt(); // the next duel or quest may have cost energy already
        else if (data.has("energy"))
            player().tuneEnergy(data["energy"].toInt(), player().maxEnergy(), data["energytime"].toInt());
    }
};
