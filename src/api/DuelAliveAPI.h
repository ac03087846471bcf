#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"

/// Tells the server, every few seconds, that the player is still in the duel. On a slow line several are on their way.
class DuelAliveAPI : public BaseCheckXTokenJSONAPI {
public:
    DuelAliveAPI() : BaseCheckXTokenJSONAPI("api/duel/alive", {}, Indicator::none)
    {
        reloadIfFailed = false;
        isAboutNow = true;
    }
};
