#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Opens a gift and gives the player what is in it.
class GiftRedeemAPI : public BaseCheckXTokenAPI {
public:
    explicit GiftRedeemAPI(const std::string& giftid) : BaseCheckXTokenAPI("api/user/giftopen", {{"giftid", giftid}}) {}

protected:
    void successHandler(const XmlNode& reply) override;
};
