#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Spends an energy bottle.
class UseEnergyAPI : public BaseCheckXTokenAPI {
public:
    UseEnergyAPI() : BaseCheckXTokenAPI("api/user/useenergybottle") { toldBy = Record::player; }

protected:
    void successHandler(const XmlNode& reply) override
    {
        player().tuneEnergy(reply.childInt("energy"), player().maxEnergy(), reply.childInt("energytime"));
        player().energyBottle(reply.childInt("energybottle"));
    }
};
