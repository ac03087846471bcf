#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Game masters only.
class AddCoinAPI : public BaseCheckXTokenAPI {
public:
    explicit AddCoinAPI(int coin) :
        BaseCheckXTokenAPI("api/user/addcoin", {{"coin", std::to_string(coin)}}, Indicator::freeze)
    {
    }

protected:
    void successHandler(const XmlNode& reply) override { player().coin(reply.childInt("coin")); }
};
