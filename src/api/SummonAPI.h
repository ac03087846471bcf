#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Draws cards: "summon_low" is free once a day, "summon_5_gems" and "summon_50_gems" cost what they say.
class SummonAPI : public BaseCheckXTokenAPI {
public:
    explicit SummonAPI(const std::string& type) : BaseCheckXTokenAPI("api/shop/draw", {{"type", type}})
    {
        toldBy = Record::player;
    }

    std::vector<Ref<UserCard>> cards;

protected:
    void successHandler(const XmlNode& reply) override;
};
