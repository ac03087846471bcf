#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"

/// Takes over the server's energy.
class SyncEnergyAPI : public BaseCheckXTokenJSONAPI {
public:
    SyncEnergyAPI() : BaseCheckXTokenJSONAPI("api/user/syncenergy", {}, Indicator::none) {}

protected:
    void successHandler(const Value& data) override
    {
        player().tuneEnergy(record(data)["energy"].toInt(), player().maxEnergy(), data["energytime"].toInt());
    }
};
