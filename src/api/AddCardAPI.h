#pragma once

#include "api/BaseCheckXTokenAPI.h"
#include "base/Text.h"

/// Game masters only: gives the player cards of the catalogue.
class AddCardAPI : public BaseCheckXTokenAPI {
public:
    AddCardAPI(const std::vector<int>& cardids, int level) :
        BaseCheckXTokenAPI("api/user/addcard", {{"cardids", join(cardids, ',')}, {"level", std::to_string(level)}},
                           Indicator::freeze)
    {
    }

protected:
    void successHandler(const XmlNode& reply) override;
};
