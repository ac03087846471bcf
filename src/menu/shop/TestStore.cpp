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

void keepOpen(const std::vector<StorePurchase>& purchases)
{
    Value::List list;
    for (const StorePurchase& purchase : purchases) list.push_back(purchase.toValue());
    Store::open("teststore").set("open", list);
    Store::open("teststore").flush();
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

void TestStore::report(std::function<void()> tell)
{
    after(goesWrong("delay") ? 5s : 0s, this, [tell] {
        tell();
        if (goesWrong("repeat")) tell();
    });
}

void TestStore::setup(const std::string&)
{
    report([this] { setupSucceeded.dispatch(); });
}

void TestStore::queryProducts(const std::vector<std::string>& ids)
{
    std::vector<std::string> known;
    std::ranges::copy_if(ids, std::back_inserter(known), [](const auto& id) { return goods::gemsIn(id) > 0; });
    report([this, known] { productsLoaded.dispatch(known); });
}

void TestStore::restorePurchases()
{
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
    const auto fail = [this](const std::string& code, const std::string& reason) {
        report([=, this] { purchaseFailed.dispatch(code, reason); });
    };
    if (goesWrong("refuse")) return fail("7", "The payment was declined.");
    const auto confirmed = [=, this](HttpReply& reply) {
        Value answer;
        try {
            answer = parseJson(reply.body)["data"];
        }
        catch (const DataError&) {
        }
        if (!answer.isMap()) return fail("2", "The store can't be reached.");
        StorePurchase purchase{.productId = productId, .developerPayload = developerPayload};
        purchase.originalMessage = answer["originalMessage"].toText();
        purchase.signature = answer["signature"].toText();
        purchase.transactionReceipt = answer["receipt"].toText();
        purchase.transactionId = parseJson(purchase.originalMessage)["orderId"].toText();
        auto open = openPurchases();
        open.push_back(purchase);
        keepOpen(open); // from here on it is charged
        if (!goesWrong("lose")) report([this, purchase] { purchased.dispatch({purchase}); });
    };
    fetch(
        {.address = ArdentideSetting::baseURL + "store/purchase", .parameters = {{"product", productId}}, .post = true},
        this, confirmed);
}

void TestStore::consume(const StorePurchase& purchase)
{
    auto open = openPurchases();
    std::erase_if(open, [&](const StorePurchase& other) { return other.isSame(purchase); });
    keepOpen(open);
    report([this] { consumeSucceeded.dispatch(); });
}
