#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Game masters only: adds energy, or takes some away.
class ChangeEnergyAPI : public BaseCheckXTokenAPI {
public:
    explicit ChangeEnergyAPI(int energy) :
        BaseCheckXTokenAPI("api/user/changeenergy", {{"energy", std::to_string(energy)}}, Indicator::freeze)
    {
    }

protected:
    void successHandler(const XmlNode& reply) override
    {
        player().tuneEnergy(reply.childInt("energy"), player().maxEnergy(), reply.childInt("energytime"));
    }
};
