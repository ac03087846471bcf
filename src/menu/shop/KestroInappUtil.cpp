#include "menu/shop/KestroInappUtil.h"

#include "api/APIBuyGem.h"
#include "base/Encoding.h"
#include "base/Settings.h"
#include "base/Text.h"
#include "model/ApplicationCommands.h"
#include "model/ArdentideSetting.h"
#include "model/Goods.h"
#include "model/InAppProductId.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"

#include <algorithm>

namespace {
// Settings with the public keys of the editions at the store.
constexpr auto GOOGLE_PLAY_INAPP_BILLING_KEY = "inappbillingkey";
constexpr auto GOOGLE_PLAY_INAPP_BILLING_KEY_CAMBODIA = "inappbillingkey-cambodia";

std::string signedInPlayer()
{
    const UserData* const player = UserData::getInstance();
    return player ? player->id() : "";
}

std::string publicKey()
{
    const bool isCambodia = ArdentideSetting::SERVER_ZONE == ArdentideSetting::SERVER_ZONE_CAMBODIA;
    return settings::text(isCambodia ? GOOGLE_PLAY_INAPP_BILLING_KEY_CAMBODIA : GOOGLE_PLAY_INAPP_BILLING_KEY);
}
}

KestroInappUtil* KestroInappUtil::getInstance()
{
    static const Ref<KestroInappUtil> instance = make<KestroInappUtil>();
    return instance;
}

KestroInappUtil::KestroInappUtil()
{
    // What is under way at the store is kept for its player when it is reported.
    bind<LogoutCommand>(this, [this] {
        if (_step != Step::none) finish();
    });
}

template <class... Args, class F>
void KestroInappUtil::at(Step step, Signal<Args...>& report, F function)
{
    report.add(this, [this, step, function](Args... args) {
        if (_step == step) function(args...);
    });
}

StoreBilling* KestroInappUtil::billing()
{
    StoreBilling* const store = StoreBilling::installed();
    if (!store || _billing.get() == store) return store;
    _billing = store;
    isSetup = false;
    const auto fails = [this](const char* what) {
        return [this, what](const auto&... more) { error(str(what, more...)); };
    };
    at(Step::setup, store->setupSucceeded, [this] {
        _step = Step::products;
        std::vector<std::string> ids;
        for (const std::string* id : InAppProductId::all()) ids.push_back(*id);
        billing()->queryProducts(ids);
    });
    at(Step::setup, store->setupFailed, fails("InAppBilling setup FAILURE!"));
    at(Step::products, store->productsLoaded, [this](const auto& ids) { products_loadedHandler(ids); });
    at(Step::products, store->productsFailed, [this](const std::string& message, const std::string& data) {
        error(str("InAppBilling products FAILED:: ", message, " :: ", data));
    });
    at(Step::restore, store->restoreSucceeded, [this] {
        isSetup = true;
        queFinishProducts->asked(false);
        goOn();
    });
    at(Step::restore, store->restoreFailed, fails("InAppBilling restore FAILED:: "));
    store->purchased.add(this, [this](const auto& purchases) { purchase_successHandler(purchases); });
    at(Step::purchase, store->purchaseCancelled, [this](const std::string& code) {
        queFinishProducts->asked(false);
        error("InAppBilling purchase cancelled" + code);
    });
    at(Step::purchase, store->purchaseFailed, [this](const std::string& code, const std::string& message) {
        error(str("InAppBilling purchase failed. [", code, "] :: ", message));
    });
    at(Step::consume, store->consumeSucceeded, [this] { consumePurchase_successHandler(); });
    at(Step::consume, store->consumeFailed, fails("InAppBilling consume failed"));
    return store;
}

void KestroInappUtil::buy(const std::string& productId)
{
    if (!billing()) {
        ArdentideUtil::alert("InAppBilling not Supported");
        return SIGNAL_ERROR.dispatch();
    }
    if (_step != Step::none) return SIGNAL_ERROR.dispatch();
    begin(productId);
}

bool KestroInappUtil::check_old_transaction()
{
    if (!billing()) return false;
    if (_step != Step::none) return true;
    const PurchaseQueue left(signedInPlayer());
    if (left.empty() && !left.asked()) return false;
    begin("");
    return true;
}

void KestroInappUtil::begin(const std::string& productId)
{
    _currentProductID = productId;
    _gemsCredited = 0;
    queFinishProducts.emplace(signedInPlayer());
    ArdentideUtil::showSpinner(productId.empty() ? "sending transaction" : WordDataManager::WordCode.loading);
    goOn();
}

void KestroInappUtil::goOn()
{
    if (!isSetup)
        initialSetup();
    else if (queFinishProducts->asked())
        restorePurchases(); // it may have been charged, although nobody heard of it
    else if (!queFinishProducts->empty())
        SendProductToArdentideServer();
    else if (!_currentProductID.empty())
        makePurchase();
    else
        complete();
}

void KestroInappUtil::initialSetup()
{
    _step = Step::setup;
    try {
        billing()->setup(publicKey());
    }
    catch (const std::exception& problem) {
        error(problem.what());
    }
}

void KestroInappUtil::products_loadedHandler(const std::vector<std::string>& ids)
{
    products = ids;
    restorePurchases();
}

void KestroInappUtil::restorePurchases()
{
    _step = Step::restore;
    billing()->restorePurchases();
}

void KestroInappUtil::makePurchase()
{
    if (std::ranges::count(products, _currentProductID) == 0) return error(" No product found ");
    _step = Step::purchase;
    queFinishProducts->asked(true);
    billing()->purchase(std::exchange(_currentProductID, ""), 1, signedInPlayer());
}

void KestroInappUtil::purchase_successHandler(const std::vector<StorePurchase>& purchases)
{
    // Each goes to the player who paid for it, whoever is signed in now.
    for (const StorePurchase& purchase : purchases) {
        const std::string owner = purchase.developerPayload.empty() ? signedInPlayer() : purchase.developerPayload;
        if (queFinishProducts && owner == signedInPlayer())
            queFinishProducts->add({purchase});
        else
            PurchaseQueue(owner).add({purchase});
    }
    if (_step != Step::purchase) return;
    queFinishProducts->asked(false);
    goOn();
}

void KestroInappUtil::SendProductToArdentideServer()
{
    _step = Step::check;
    const StorePurchase& purchase = queFinishProducts->front();
    const auto request = [&]() -> Ref<APIBuyGem> {
        if (ArdentideSetting::isAndroid) return make<APIBuyGemAndroid>(purchase.originalMessage, purchase.signature);
        return make<APIBuyGemIOS>(toBase64(purchase.transactionReceipt));
    }();
    request->SIGNAL_BUY_GEM_COMPLETE.add(this, [this](int gems, const std::string&) { credited(gems); });
    request->onError(this, [this](const APIErrorEvent& problem) { errorHandler(problem); });
    request->load();
    ArdentideUtil::showSpinner("sending transaction");
}

void KestroInappUtil::credited(int gems)
{
    if (_step != Step::check) return;
    UserData::getInstance()->gems(gems);
    _gemsCredited += goods::gemsIn(queFinishProducts->front().productId);
    SIGNAL_GEMS_CHANGE.dispatch(gems);
    ArdentideUtil::showSpinner(WordDataManager::WordCode.loading);
    _step = Step::consume;
    billing()->consume(queFinishProducts->front());
}

void KestroInappUtil::errorHandler(const APIErrorEvent& problem)
{
    if (_step != Step::check) return;
    if (problem.code == APIErrorCode::BAD_RECEIPT) queFinishProducts->setAside(queFinishProducts->front());
    error(problem.errorMessage);
}

void KestroInappUtil::consumePurchase_successHandler()
{
    queFinishProducts->remove(StorePurchase(queFinishProducts->front()));
    goOn();
}

void KestroInappUtil::complete()
{
    finish();
    SIGNAL_BUY_COMPLETE.dispatch();
}

void KestroInappUtil::error(const std::string& text)
{
    finish();
    ArdentideUtil::alert(text);
    SIGNAL_ERROR.dispatch();
}

void KestroInappUtil::finish()
{
    _step = Step::none;
    _currentProductID.clear();
    queFinishProducts.reset();
    ArdentideUtil::hideSpinner();
}
