#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Game masters only.
class AddGems : public BaseCheckXTokenAPI {
public:
    explicit AddGems(int gems) :
        BaseCheckXTokenAPI("api/user/addgems", {{"gems", std::to_string(gems)}}, Indicator::freeze)
    {
    }

protected:
    void successHandler(const XmlNode& reply) override { player().gems(reply.childInt("gems")); }
};
