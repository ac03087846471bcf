#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"

/// Redeems a promotion code.
class RedeemCodeAPI : public BaseCheckXTokenJSONAPI {
public:
    explicit RedeemCodeAPI(const std::string& code) :
        BaseCheckXTokenJSONAPI("api/promotioncode/redeemcode", {{"promotioncode", code}})
    {
    }

    std::string comment; ///< what the player got, in words

protected:
    void successHandler(const Value& data) override { comment = record(data)["comment"].toText(); }
};
