#include "menu/shop/StoreBilling.h"

Ref<StoreBilling>& StoreBilling::installed()
{
    static Ref<StoreBilling> store;
    return store;
}

bool StorePurchase::isSame(const StorePurchase& other) const
{
    if (!transactionId.empty() || !other.transactionId.empty()) return transactionId == other.transactionId;
    return originalMessage == other.originalMessage && transactionReceipt == other.transactionReceipt;
}

namespace {
constexpr std::pair<const char*, std::string StorePurchase::*> texts[]{
    {"productId", &StorePurchase::productId},
    {"developerPayload", &StorePurchase::developerPayload},
    {"error", &StorePurchase::error},
    {"errorCode", &StorePurchase::errorCode},
    {"originalMessage", &StorePurchase::originalMessage},
    {"originalPurchase", &StorePurchase::originalPurchase},
    {"signature", &StorePurchase::signature},
    {"transactionDate", &StorePurchase::transactionDate},
    {"transactionId", &StorePurchase::transactionId},
    {"transactionReceipt", &StorePurchase::transactionReceipt},
    {"transactionState", &StorePurchase::transactionState},
};
}

Value StorePurchase::toValue() const
{
    Value value = Value::Map{{"quantity", quantity}};
    for (const auto& [name, field] : texts) value.set(name, this->*field);
    return value;
}

StorePurchase StorePurchase::read(const Value& value)
{
    StorePurchase purchase;
    purchase.quantity = value["quantity"].toInt();
    for (const auto& [name, field] : texts) purchase.*field = value[name].toText();
    return purchase;
}
