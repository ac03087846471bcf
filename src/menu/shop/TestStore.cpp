#include "menu/shop/TestStore.h"

#include "base/DataError.h"
#include "base/Http.h"
#include "base/Json.h"
#include "base/Settings.h"
#include "base/Store.h"
#include "base/Text.h"
#include "model/ArdentideSetting.h"
#include "model/Goods.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"

#include <stdexcept>

namespace {
bool goesWrong(std::string_view how)
{
    return settings::text("teststore") == how;
}

std::vector<StorePurchase> openPurchases()
{
    std::vector<StorePurchase> purchases;
    for (const Value& entry : Store::open("teststore").get("open").toList())
        purchases.push_back(StorePurchase::read(entry));
    return purchases;
}

void keepOpen(const std::vector<StorePurchase>& purchases, int sold = 0)
{
    Store& books = Store::open("teststore");
    Value::List list;
    for (const StorePurchase& purchase : purchases) list.push_back(purchase.toValue());
    books.set("open", list);
    books.set("sold", books.get("sold").toInt() + sold); // gems, since the beginning
    books.flush();
}

/// How late a purchase is reported.
Seconds patience()
{
    return goesWrong("delay") ? 2s : 0s;
}

/// What the game server gives for a purchase; none when it gives nothing.
std::optional<StorePurchase> readReceipt(const std::string& reply)
try {
    const Value data = parseJson(reply)["data"];
    StorePurchase purchase{.originalMessage = data["originalMessage"].toText(),
                           .signature = data["signature"].toText()};
    purchase.transactionId = parseJson(purchase.originalMessage)["orderId"].toText();
    purchase.transactionReceipt = data["receipt"].toText();
    return purchase;
}
catch (const DataError&) {
    return std::nullopt;
}

/// The store's own sheet lies above the game, which is waiting.
void askPlayer(const std::string& text, Callback<> yes, Callback<> no)
{
    const auto& words = WordDataManager::WordCode;
    const auto answer = [](Callback<> then) {
        return Callback<>(nullptr, [then]() mutable {
            ArdentideUtil::showSpinner(WordDataManager::WordCode.loading);
            then.finish();
        });
    };
    ArdentideUtil::hideSpinner();
    ArdentideUtil::confirm(text, answer(yes), answer(no), words.buy, words.cancel);
}
}

TestStore::TestStore(Question ask) : _ask(ask ? std::move(ask) : askPlayer) {}

void TestStore::report(std::function<void()> tell, Seconds delay)
{
    after(delay, this, [tell] {
        tell();
        if (goesWrong("repeat")) tell();
    });
}

void TestStore::setup(const std::string&)
{
    if (goesWrong("start")) throw std::runtime_error("The store's service can't start.");
    report([this] { (goesWrong("setup") ? setupFailed : setupSucceeded).dispatch(); });
}

void TestStore::queryProducts(const std::vector<std::string>& ids)
{
    if (goesWrong("products")) return report([this] { productsFailed.dispatch("The store can't be reached.", "2"); });
    std::vector<std::string> known;
    std::ranges::copy_if(ids, std::back_inserter(known), [](const auto& id) { return goods::gemsIn(id) > 0; });
    report([this, known] { productsLoaded.dispatch(known); });
}

void TestStore::restorePurchases()
{
    if (goesWrong("restore")) return report([this] { restoreFailed.dispatch("The store can't be reached."); });
    report([this] {
        if (const auto open = openPurchases(); !open.empty()) purchased.dispatch(open);
        restoreSucceeded.dispatch();
    });
}

void TestStore::purchase(const std::string& productId, int, const std::string& developerPayload)
{
    const int gems = goods::gemsIn(productId);
    const std::string question = str(WordDataManager::WordCode.teststore, "\n", gems, gems > 1 ? " Gems" : " Gem");
    _ask(question, {this, [=, this] { charge(productId, developerPayload); }},
         {this, [this] { report([this] { purchaseCancelled.dispatch(""); }); }});
}

void TestStore::charge(const std::string& productId, const std::string& developerPayload)
{
    if (goesWrong("refuse")) return report([this] { purchaseFailed.dispatch("7", "The payment was declined."); });
    const auto confirmed = [=, this](HttpReply& reply) {
        auto purchase = readReceipt(reply.body);
        if (!purchase) return report([this] { purchaseFailed.dispatch("2", "The store can't be reached."); });
        purchase->productId = productId;
        purchase->developerPayload = developerPayload;
        auto open = openPurchases();
        open.push_back(*purchase);
        keepOpen(open, goods::gemsIn(productId)); // from here on it is charged
        if (!goesWrong("lose")) report([this, purchase = *purchase] { purchased.dispatch({purchase}); }, patience());
    };
    fetch(
        {.address = ArdentideSetting::baseURL + "store/purchase", .parameters = {{"product", productId}}, .post = true},
        this, confirmed);
}

void TestStore::consume(const StorePurchase& purchase)
{
    if (goesWrong("consume")) return report([this] { consumeFailed.dispatch(); });
    auto open = openPurchases();
    std::erase_if(open, [&](const StorePurchase& other) { return other.isSame(purchase); });
    keepOpen(open);
    report([this] { consumeSucceeded.dispatch(); }, patience());
}
