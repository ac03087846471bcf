#pragma once

#include "base/Timer.h"
#include "menu/shop/StoreBilling.h"

/// Stands in for a platform's store where there is none. It says that nothing is charged, and keeps its books on this
/// device. The game server confirms its purchases, as it would check those of a real store.
///
/// The setting "teststore" lets it go wrong as a real one can: it may "refuse" a purchase, "delay" its reports,
/// "repeat" them, or charge and "lose" the report. It may also fail to "start", or at a step: "setup", "products",
/// "restore" or "consume". When it is "missing", the device has no store at all.
class TestStore final : public StoreBilling {
public:
    /// Asks the player whether to buy something.
    using Question = std::function<void(const std::string& text, Callback<> yes, Callback<> no)>;

    explicit TestStore(Question ask = {});

    void setup(const std::string& publicKey) override;
    void queryProducts(const std::vector<std::string>& ids) override;
    void restorePurchases() override;
    void purchase(const std::string& productId, int quantity, const std::string& developerPayload) override;
    void consume(const StorePurchase& purchase) override;

private:
    void charge(const std::string& productId, const std::string& developerPayload);

    /// Tells something on a later frame.
    void report(std::function<void()> tell, Seconds delay = 0s);

    Question _ask;
};
