#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"
#include "model/ArdentideSetting.h"

/// Asks whether codes can be redeemed on this kind of device.
class RedeemAbleAPI : public BaseCheckXTokenJSONAPI {
public:
    RedeemAbleAPI() :
        BaseCheckXTokenJSONAPI(ArdentideSetting::isAndroid ? "api/user/redeemableandroid" : "api/user/redeemableios")
    {
    }

    bool isRedeemAble = false;

protected:
    void successHandler(const Value& data) override { isRedeemAble = record(data)["redeem"].toBool(); }
};
