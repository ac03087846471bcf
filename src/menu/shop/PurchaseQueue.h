#pragma once

#include "menu/shop/StoreBilling.h"

/// What a player has paid for and not received yet. It is kept on the device until the platform's store has closed the
/// purchase, so that the program may end at any moment. Every change is written at once.
class PurchaseQueue {
public:
    explicit PurchaseQueue(std::string player);

    bool empty() const { return _purchases.empty(); }
    const StorePurchase& front() const { return _purchases.front(); }

    /// Appends those that are new.
    void add(const std::vector<StorePurchase>& purchases);
    void remove(const StorePurchase& purchase);

    /// Keeps a purchase that the game server will never credit out of the way of others.
    void setAside(const StorePurchase& purchase);

    /// The store was asked to sell something, and hasn't told yet what became of it.
    bool asked() const;
    void asked(bool value);

private:
    std::vector<StorePurchase> read(const char* key);
    void write(const char* key, const std::vector<StorePurchase>& purchases);

    const std::string _player;
    std::vector<StorePurchase> _purchases, _refused;
};
