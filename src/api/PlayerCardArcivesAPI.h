#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Lists every kind of card that the player has ever owned.
class PlayerCardArcivesAPI : public BaseCheckXTokenAPI {
public:
    PlayerCardArcivesAPI() : BaseCheckXTokenAPI("api/user/playercardsarchives", {}, Indicator::freeze) {}

    std::vector<int> playerCards;

protected:
    void successHandler(const XmlNode& reply) override;
};
