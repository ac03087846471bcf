#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Game masters only.
class AddEnergyBottle : public BaseCheckXTokenAPI {
public:
    explicit AddEnergyBottle(int value) :
        BaseCheckXTokenAPI("api/user/addenergybottle", {{"value", std::to_string(value)}}, Indicator::freeze)
    {
    }

protected:
    void successHandler(const XmlNode& reply) override { player().energyBottle(reply.childInt("value")); }
};
