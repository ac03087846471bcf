#pragma once

#include "api/BaseCheckXTokenAPI.h"
#include "base/Signal.h"

/// Has the game server look at a purchase of the platform's store and credit it. One that was credited before succeeds,
/// too.
class APIBuyGem : public BaseCheckXTokenAPI {
public:
    /// Tells the player's gems now, and what was bought.
    Signal<int, const std::string&> SIGNAL_BUY_GEM_COMPLETE;

protected:
    using BaseCheckXTokenAPI::BaseCheckXTokenAPI;

    void successHandler(const XmlNode& reply) override;
    void succeed() override;

private:
    int _gems = 0;
    std::string _product;
};

class APIBuyGemIOS final : public APIBuyGem {
public:
    /// Takes the store's receipt in Base64.
    explicit APIBuyGemIOS(const std::string& receipt) : APIBuyGem("api/shop/sendTransaction", {{"receipt", receipt}}) {}
};

class APIBuyGemAndroid final : public APIBuyGem {
public:
    APIBuyGemAndroid(const std::string& originalMessage, const std::string& signature) :
        APIBuyGem("api/shop/sendTransactionAndroid", {{"originalMessage", originalMessage}, {"signature", signature}})
    {
    }
};
