#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Loads the signed-in player's cards and troop. Cards that the game knows already change in place. Unseen, it is a
/// look while the game goes on, as with PlayerInfoAPI.
class PlayerCardAPI : public BaseCheckXTokenAPI {
public:
    explicit PlayerCardAPI(Indicator indicator = Indicator::spinner) :
        BaseCheckXTokenAPI("api/user/playercards", {}, indicator)
    {
        isSnapshot = repeats();
    }

    bool hasChanged = false; ///< the game knew other cards, or had them in other slots

protected:
    void successHandler(const XmlNode& reply) override;
};
