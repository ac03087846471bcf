#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Loads the player's statistics.
class PlayerStatAPI : public BaseCheckXTokenAPI {
public:
    PlayerStatAPI() : BaseCheckXTokenAPI("api/user/playerstat") {}

    XmlNode data; ///< the whole reply

protected:
    void successHandler(const XmlNode& reply) override { data = reply; }
};
