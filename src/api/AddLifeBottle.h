#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Game masters only.
class AddLifeBottle : public BaseCheckXTokenAPI {
public:
    explicit AddLifeBottle(int value) :
        BaseCheckXTokenAPI("api/user/addlifebottle", {{"value", std::to_string(value)}}, Indicator::freeze)
    {
    }

protected:
    void successHandler(const XmlNode& reply) override { player().lifeBottle(reply.childInt("value")); }
};
