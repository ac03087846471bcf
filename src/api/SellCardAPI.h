#pragma once

#include "api/BaseCheckXTokenAPI.h"
#include "base/Text.h"

/// Sells cards. The page removes them from the player's cards.
class SellCardAPI : public BaseCheckXTokenAPI {
public:
    /// Names the cards by their userCardID.
    explicit SellCardAPI(const std::vector<int>& cardids) :
        BaseCheckXTokenAPI("api/card/sell", {{"cardids", join(cardids, ',')}})
    {
    }

protected:
    void successHandler(const XmlNode& reply) override { player().coin(reply.childInt("coin")); }
};
