#pragma once

#include "base/Signal.h"
#include "base/Value.h"

/// A purchase as the platform's store reports it.
struct StorePurchase {
    std::string productId;
    int quantity = 1;
    std::string developerPayload; ///< the player who bought it
    std::string error, errorCode;
    std::string originalMessage, originalPurchase, signature; ///< what one platform confirms it with
    std::string transactionDate, transactionId;
    std::string transactionReceipt; ///< and the other
    std::string transactionState;

    /// The same, whatever the way it was reported.
    bool isSame(const StorePurchase& other) const;

    Value toValue() const;
    static StorePurchase read(const Value& value);
};

/// The platform's store, which sells for money. Every operation is answered by one of its reports, on a later frame.
/// What was charged stays open at the store, and is reported again when asked for, until it is consumed.
class StoreBilling : public Object {
public:
    /// The store of this device; null where there is none. The program's start installs it.
    static Ref<StoreBilling>& installed();

    /// Throws when the service can't start.
    virtual void setup(const std::string& publicKey) = 0;
    Signal<> setupSucceeded, setupFailed;

    virtual void queryProducts(const std::vector<std::string>& ids) = 0;
    Signal<const std::vector<std::string>&> productsLoaded;        ///< those that are on sale
    Signal<const std::string&, const std::string&> productsFailed; ///< a message, and more about it

    /// Reports all open purchases, and then that it has.
    virtual void restorePurchases() = 0;
    Signal<> restoreSucceeded;
    Signal<const std::string&> restoreFailed;

    virtual void purchase(const std::string& productId, int quantity, const std::string& developerPayload) = 0;
    Signal<const std::vector<StorePurchase>&> purchased; ///< may also come unasked, and hold what is known already
    Signal<const std::string&> purchaseCancelled;        ///< a code
    Signal<const std::string&, const std::string&> purchaseFailed; ///< a code and a message

    /// Closes a purchase. One that isn't open any more counts as closed.
    virtual void consume(const StorePurchase& purchase) = 0;
    Signal<> consumeSucceeded, consumeFailed;
};
