#pragma once

#include "api/BaseCheckXTokenAPI.h"
#include "model/GiftData.h"

/// Lists what lies in the player's gift box.
class GiftListAPI : public BaseCheckXTokenAPI {
public:
    GiftListAPI() : BaseCheckXTokenAPI("api/user/giftlist") {}

    std::vector<GiftData> giftDatas;

protected:
    void successHandler(const XmlNode& reply) override;
};
