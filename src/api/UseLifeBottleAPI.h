#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Spends a life bottle on the battle that was lost.
class UseLifeBottleAPI : public BaseCheckXTokenAPI {
public:
    UseLifeBottleAPI();

protected:
    void successHandler(const XmlNode& reply) override { player().lifeBottle(reply.childInt("lifebottle")); }
};
