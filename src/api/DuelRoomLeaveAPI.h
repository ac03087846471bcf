#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"

/// Leaves a duel, or a room in which one waits for it and whose energy comes back. Nobody has to wait for the answer,
/// and a broken line doesn't keep anybody: the server notices by itself who has gone. It may come late, so it names the
/// duel; another one goes on.
class DuelRoomLeaveAPI : public BaseCheckXTokenJSONAPI {
public:
    explicit DuelRoomLeaveAPI(int duelid) :
        BaseCheckXTokenJSONAPI("api/duel/leave", {{"duelid", std::to_string(duelid)}}, Indicator::none)
    {
        reloadIfFailed = false;
        isAboutNow = true;
        changesNothing = false;
    }

protected:
    void successHandler(const Value& data) override
    {
        if (!wasAlone())
            doubt(); // the next duel or quest may have cost energy already
        else if (data.has("energy"))
            player().tuneEnergy(data["energy"].toInt(), player().maxEnergy(), data["energytime"].toInt());
    }
};
