#include "menu/shop/PurchaseQueue.h"

#include "base/DataError.h"
#include "base/Store.h"
#include "base/Trace.h"
#include "model/EncryptManager.h"

#include <algorithm>

namespace {
constexpr auto waiting = "queFinishProducts", refused = "refusedProducts", unreadable = "unreadableProducts";
constexpr auto askedStore = "askedStore";

// Nobody holds on to a store: tests end them all.
Store& storeOf(const std::string& player)
{
    return Store::open("queueproduct" + player);
}

bool holds(const std::vector<StorePurchase>& purchases, const StorePurchase& purchase)
{
    return std::ranges::any_of(purchases, [&](const StorePurchase& other) { return other.isSame(purchase); });
}
}

PurchaseQueue::PurchaseQueue(std::string player) :
    _player(std::move(player)), _purchases(read(waiting)), _refused(read(refused))
{
}

std::vector<StorePurchase> PurchaseQueue::read(const char* key)
{
    Store& store = storeOf(_player);
    const Value kept = store.get(key);
    std::vector<StorePurchase> purchases;
    if (kept.isNone()) return purchases;
    try {
        const Value list = EncryptManager::core().decryptObj(kept.toBytes());
        for (const Value& entry : list.toList()) purchases.push_back(StorePurchase::read(entry));
    }
    catch (const DataError& problem) {
        trace("Purchases that can't be read are set aside: ", problem.what());
        Value all = store.get(unreadable);
        all.push(kept);
        store.set(unreadable, all);
        store.remove(key);
        store.flush();
    }
    return purchases;
}

void PurchaseQueue::write(const char* key, const std::vector<StorePurchase>& purchases)
{
    Store& store = storeOf(_player);
    Value::List list;
    for (const StorePurchase& purchase : purchases) list.push_back(purchase.toValue());
    if (list.empty())
        store.remove(key);
    else
        store.set(key, EncryptManager::core().encryptObj(list));
    store.flush();
}

void PurchaseQueue::add(const std::vector<StorePurchase>& purchases)
{
    for (const StorePurchase& purchase : purchases)
        if (!holds(_purchases, purchase) && !holds(_refused, purchase)) _purchases.push_back(purchase);
    write(waiting, _purchases);
}

void PurchaseQueue::remove(const StorePurchase& purchase)
{
    std::erase_if(_purchases, [&](const StorePurchase& other) { return other.isSame(purchase); });
    write(waiting, _purchases);
}

void PurchaseQueue::setAside(const StorePurchase& purchase)
{
    _refused.push_back(purchase);
    write(refused, _refused);
    remove(_refused.back());
}

bool PurchaseQueue::asked() const
{
    return storeOf(_player).get(askedStore).toBool();
}

void PurchaseQueue::asked(bool value)
{
    if (value == asked()) return;
    storeOf(_player).set(askedStore, value);
    storeOf(_player).flush();
}
