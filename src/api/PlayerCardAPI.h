#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Loads the signed-in player's cards and troop.
class PlayerCardAPI : public BaseCheckXTokenAPI {
public:
    PlayerCardAPI() : BaseCheckXTokenAPI("api/user/playercards") {}

protected:
    void successHandler(const XmlNode& reply) override;
};
