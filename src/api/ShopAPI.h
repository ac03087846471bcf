#pragma once

#include "api/BaseCheckXTokenAPI.h"
#include "api/PlayerReplies.h"

/// Buys a "life_bottle", an "energy_bottle" or five more places in the bag ("bag_slot") for a gem.
class ShopAPI : public BaseCheckXTokenAPI {
public:
    explicit ShopAPI(const std::string& type) : BaseCheckXTokenAPI("api/shop/buy", {{"type", type}})
    {
        toldBy = Record::player;
    }

protected:
    void successHandler(const XmlNode& reply) override { updatePlayer(player(), reply.child("update_player")); }
};
