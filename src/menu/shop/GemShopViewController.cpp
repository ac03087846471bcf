#include "menu/shop/GemShopViewController.h"

#include "base/Text.h"
#include "kit/MainScreen.h"
#include "kit/UICalloutViewController.h"
#include "menu/popups/YesNoPopupWithImageViewController.h"
#include "menu/shop/KestroInappUtil.h"
#include "menu/shop/PaidGems.h"
#include "menu/shop/QEXPaymentViewController.h"
#include "model/ArdentideSetting.h"
#include "model/InAppProductId.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/PopupConfirmWithOKViewController.h"
#include "shell/GoogleAnalyticsManager.h"

namespace {
/// Whether gems are paid for on the partner's page.
bool paysPartner()
{
    return ArdentideSetting::isAndroid && ArdentideSetting::SERVER_ZONE == ArdentideSetting::SERVER_ZONE_QEX;
}

std::string unit(int gems)
{
    return gems > 1 ? " Gems" : " Gem";
}
}

void GemShopViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_Shop_GEM");
    gemShopView = make<GemShopView>();
    view(gemShopView->initWithFrame(MainScreen::FRAME_FIX));
    addPacks();
    gemShopView->cancleTouch->clickBack(this, [this] {
        if (!buying) close();
    });
    KestroInappUtil& store = *KestroInappUtil::getInstance();
    store.SIGNAL_BUY_COMPLETE.add(this, [this] { buyComplete(); });
    store.SIGNAL_ERROR.add(this, [this] { buyFail(); });
    finishEarlierPurchase();
}

void GemShopViewController::addPacks()
{
    int pack = 0;
    for (const auto& [item, price, gems, android, ios] : goods::packs(ArdentideSetting::SERVER_ZONE))
        gemShopView->addButtonWithIcon(str(gems, unit(gems)))->clickNext(this, [this, pack = pack++] {
            showItem(pack);
        });
}

void GemShopViewController::finishEarlierPurchase()
{
    if (!paysPartner()) {
        buying = KestroInappUtil::getInstance()->check_old_transaction();
        return;
    }
    buying = true;
    apiCheckPayQex = make<PayQEXCheckAPI>();
    apiCheckPayQex->onComplete(this, [this] { parseCheckAPI(); });
    apiCheckPayQex->onError(this, [this](const APIErrorEvent& error) { errorAPI(error); });
    apiCheckPayQex->load();
}

void GemShopViewController::parseCheckAPI()
{
    const auto receive = [this, gems = apiCheckPayQex->gems] {
        celebrateGems(gems);
        close();
    };
    calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(
        "You have uncomplete transaction.\n Please continue", nullptr, Callback<>(this, receive)));
}

void GemShopViewController::showItem(int pack)
{
    const std::array icons{Bigasset::icon_buy1gems,  Bigasset::icon_buy6gems,  Bigasset::icon_buy12gems,
                           Bigasset::icon_buy30gems, Bigasset::icon_buy60gems, Bigasset::icon_buy90gems};
    const auto& chosen = goods::packs(ArdentideSetting::SERVER_ZONE)[pack];
    gemSelect = chosen.gems;
    if (buying) return;
    const std::string amount = str(gemSelect, unit(gemSelect));
    std::string head = "  " + amount;
    std::ranges::transform(head, head.begin(), [](unsigned char letter) { return std::toupper(letter); });
    calloutViewController()->slideUp(make<YesNoPopupWithImageViewController>(
        GemShopView::addSprite(icons[pack], Bigasset::icon_gem_shop, Bigasset::text_dollar),
        GemShopView::addText(chosen.price, head, "Confirm Purchase " + amount),
        Callback<>(this, [this, pack] { buy(pack); })));
}

void GemShopViewController::buy(int pack)
{
    if (paysPartner() && !WebView::supported())
        return ArdentideUtil::alert(WordDataManager::WordCode.paymentnotsupport);
    buying = true;
    if (!paysPartner()) return KestroInappUtil::getInstance()->buy(*InAppProductId::all()[pack]);
    apiBuyPayQex = make<PayQEXBuyAPI>(str(goods::partnerPacks()[pack]));
    apiBuyPayQex->onComplete(this, [this] { parseQexBuyAPI(); });
    apiBuyPayQex->onError(this, [this](const APIErrorEvent& error) { errorAPI(error); });
    apiBuyPayQex->load();
}

void GemShopViewController::parseQexBuyAPI()
{
    calloutViewController()->slideUp(make<QEXPaymentViewController>(Callback<>(this, [this] { buying = false; })));
}

void GemShopViewController::buyComplete()
{
    buying = false;
    const int gems = KestroInappUtil::getInstance()->gemsCredited();
    if (gems == 0) return; // an earlier purchase was never made after all
    close();
    if (gems != gemSelect) celebrateGems(gems); // some were paid for earlier
}

void GemShopViewController::buyFail()
{
    buying = false;
    close();
}

void GemShopViewController::errorAPI(const APIErrorEvent& error)
{
    buying = false;
    if (error.code == APIErrorCode::SERVER_ERROR) ArdentideUtil::alert(error.errorMessage);
}

void GemShopViewController::close()
{
    calloutViewController()->slideOff(this);
}

void GemShopViewController::viewWillDisappear(bool animated)
{
    KestroInappUtil& store = *KestroInappUtil::getInstance();
    store.SIGNAL_BUY_COMPLETE.remove(this);
    store.SIGNAL_ERROR.remove(this);
    SettingPageViewController::viewWillDisappear(animated);
}
