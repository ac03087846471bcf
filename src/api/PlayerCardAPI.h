#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Loads the signed-in player's cards and troop. Cards that the game knows already change in place.
class PlayerCardAPI : public BaseCheckXTokenAPI {
public:
    PlayerCardAPI() : BaseCheckXTokenAPI("api/user/playercards") {}

    bool hasChanged = false; ///< the game knew other cards, or had them in other slots

protected:
    void successHandler(const XmlNode& reply) override;
};
