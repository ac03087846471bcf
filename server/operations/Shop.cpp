#include "server/operations/Operations.h"

#include "base/DataError.h"
#include "base/Encoding.h"
#include "base/Json.h"
#include "server/rules/Refusal.h"
#include "server/rules/Shop.h"

namespace {
constexpr std::size_t longestReceipt = 4 << 10; // many members take long to read, while everybody waits

Element credit(Call& call, const Receipt& receipt)
{
    shop::credit(call.db, call.house.seal, call.player, receipt);
    return Element("reply", {},
                   {
                       Element("gem", call.player.gems),
                       Element("product_id", receipt.product),
                       Element("transaction_id", receipt.transaction),
                   });
}

Value readReceipt(std::string_view json)
{
    try {
        return parseJson(json);
    }
    catch (const DataError&) {
        throw refusals::badReceipt;
    }
}

/// The address of a partner's payment page.
Value paymentPage(Call& call, const std::string& partner, int gems)
{
    const auto id = shop::openPayment(call.db, call.player.id, partner, gems);
    return Value::Map{{"url", str("http://", call.request.host, "/pay?id=", id)}};
}

Value payments(Call& call, const std::string& partner)
{
    return Value::Map{{"gem", shop::collectPayments(call.db, call.player, partner)}};
}
}

Value storePurchase(const Request& request, House& house)
{
    const auto [product, transaction, signature] = shop::sellPack(house.seal, request.text("product"));
    const Value receipt =
        Value::Map{{"product_id", product}, {"transaction_id", transaction}, {"signature", signature}};
    return Value::Map{
        {"originalMessage", toJson(Value::Map{{"orderId", transaction}, {"productId", product}})},
        {"signature", signature},
        {"receipt", toJson(receipt)},
    };
}

Element buy(Call& call)
{
    shop::buy(call.player, call.request.text("type"));
    return Element("reply", {}, {updatePlayer(call.player)});
}

Element draw(Call& call)
{
    Element reply("reply");
    for (const auto& card : shop::draw(call.db, call.player, call.request.text("type"))) reply.add(userCard(card));
    return reply.add(updatePlayer(call.player));
}

Element sendTransaction(Call& call)
{
    const auto& receipt = call.request.text("receipt", longestReceipt);
    std::string json;
    try {
        json = parseBase64(receipt);
    }
    catch (const DataError&) {
        throw refusals::badReceipt;
    }
    const auto purchase = readReceipt(json);
    return credit(
        call, {purchase["product_id"].toText(), purchase["transaction_id"].toText(), purchase["signature"].toText()});
}

Element sendTransactionAndroid(Call& call)
{
    const auto purchase = readReceipt(call.request.text("originalMessage", longestReceipt));
    return credit(call, {purchase["productId"].toText(), purchase["orderId"].toText(), call.request.text("signature")});
}

Value tenlioRequest(Call& call)
{
    return paymentPage(call, "tenlio", 0);
}

Value tenlioQuery(Call& call)
{
    return payments(call, "tenlio");
}

Value qexRequest(Call& call)
{
    const int gems = call.request.number("ticket");
    if (gems == 0) throw refusals::malformed; // only the other partner's page asks for the pack itself
    return paymentPage(call, "qex", gems);
}

Value qexQuery(Call& call)
{
    return payments(call, "qex");
}
