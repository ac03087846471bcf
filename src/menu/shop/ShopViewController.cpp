#include "menu/shop/ShopViewController.h"

#include "base/Text.h"
#include "kit/InputHold.h"
#include "kit/UICalloutViewController.h"
#include "menu/cards/CardDetailViewController.h"
#include "menu/pages/PageMeasures.h"
#include "menu/popups/PopupBuyBottleViewController.h"
#include "menu/popups/PopupCardMaxViewController.h"
#include "menu/popups/PopupExpandBagSlotsViewController.h"
#include "menu/popups/PopupPaymentViewController.h"
#include "menu/shop/GemShopViewController.h"
#include "menu/shop/PaidGems.h"
#include "menu/shop/SummonAnimationViewController.h"
#include "menu/shop/TenlioPaymentViewController.h"
#include "model/ArdentideSetting.h"
#include "model/Goods.h"
#include "model/UserData.h"
#include "model/UserUpdateCommands.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/PopupConfirmWithOKViewController.h"
#include "presentation/PopupOkAndCancelViewController.h"

void ShopViewController::transitionIn(Completion completed, bool viewDidJustAdded)
{
    showNavigationBar(WordDataManager::WordCode.shop, true, {this, [this] { popToWorldView(); }}, true);
    SettingPageViewController::transitionIn(std::move(completed), viewDidJustAdded);
}

void ShopViewController::loadView()
{
    const auto page = make<UIView>();
    page->initWithFrame(PageMeasures::PAGE_RECT);
    shopView = page->addChild(make<ShopView>());
    shopView->initWithFrame(PageMeasures::PAGE_RECT_WITHNAV);
    view(page);
    addGoods();
    followPlayer();
    for (int summonID = 0; summonID < ShopView::MAX_TYPE_SUMMON; ++summonID) {
        const int number = ShopView::MAX_TYPE_SUMMON - summonID;
        loader->loadByUrl(str("summon/summon", number, ".png"), this,
                          [this, summonID](Bitmap& picture) { loadedSummon(picture, summonID); });
    }
}

void ShopViewController::addGoods()
{
    const auto& words = WordDataManager::WordCode;
    const auto offer = [this](Texture* icon, const std::string& name, auto makePopup) {
        shopView->addButtonWithIcon(icon, name)->clickNext(this, [this, makePopup] {
            calloutViewController()->slideUp(makePopup());
        });
    };
    const auto bottle = [](const char* type) {
        return [type] { return make<PopupBuyBottleViewController>(type, Callback<>()); };
    };
    shopView->addButtonWithIcon(Bigasset::icon_gem_shop, "Gem")->clickNext(this, [this] { buyGems(); });
    offer(Bigasset::icon_lifebottle_shop, words.lifebottle, bottle("life"));
    offer(Bigasset::icon_energybottle_shop, words.energybottle, bottle("energy"));
    offer(Bigasset::icon_expand_bag, words.expandslots, [] { return PopupExpandBagSlotsViewController::offer(); });
}

void ShopViewController::followPlayer()
{
    bind<UpdateGemCommand>(this, [this] { shopView->updateGem(); });
    bind<UpdateLifeBottleCommand>(this, [this] { shopView->updateLifeBottle(); });
    bind<UpdateEnergyBottleCommand>(this, [this] { shopView->updateEnergyBottle(); });
    bind<UpdateBagSlotCommand>(this, [this] { shopView->updateBag(); });
    bind<UpdateCardCommand>(this, [this] { shopView->updateBag(); });
}

void ShopViewController::buyGems()
{
    if (ArdentideSetting::SERVER_ZONE != ArdentideSetting::SERVER_ZONE_ASIA || !ArdentideSetting::isAndroid)
        return openGemShop();
    calloutViewController()->slideUp(make<PopupPaymentViewController>(Callback<>(this, [this] { openGemShop(); }),
                                                                      Callback<>(this, [this] { payPartner(); })));
}

void ShopViewController::openGemShop()
{
    calloutViewController()->slideUp(make<GemShopViewController>());
}

void ShopViewController::payPartner()
{
    if (!WebView::supported()) return ArdentideUtil::alert(WordDataManager::WordCode.paymentnotsupport);
    apiCheckTenlio = make<PayTenlioCheckAPI>();
    apiCheckTenlio->onComplete(this, [this] { getOldTransection(); });
    apiCheckTenlio->onError(this, [this](const APIErrorEvent& error) { checkTenlioError(error); });
    apiCheckTenlio->load();
}

void ShopViewController::getOldTransection()
{
    const int gems = apiCheckTenlio->gems;
    calloutViewController()->slideOffAll();
    celebrateGems(gems, {this, [gems] {
                             ArdentideUtil::alert(
                                 str("You got ", gems, " gem", gems > 1 ? "s" : "", " from old transection"));
                         }});
}

void ShopViewController::checkTenlioError(const APIErrorEvent& error)
{
    if (error.code != APIErrorCode::REFUSED) return ArdentideUtil::alert(error.errorMessage);
    apiBuyPayTenlio = make<PayTenlioBuyAPI>();
    apiBuyPayTenlio->onComplete(this, [this] { parseTenlioBuyAPI(); });
    apiBuyPayTenlio->onError(this, [](const APIErrorEvent& problem) {
        if (problem.code == APIErrorCode::SERVER_ERROR) ArdentideUtil::alert(problem.errorMessage);
    });
    apiBuyPayTenlio->load();
}

void ShopViewController::parseTenlioBuyAPI()
{
    calloutViewController()->slideOffAll();
    calloutViewController()->slideUp(make<TenlioPaymentViewController>(apiBuyPayTenlio->tenlio_url));
}

void ShopViewController::loadedSummon(Bitmap& picture, int summonID)
{
    static constexpr std::array titles{"50 Gems", "5 Gems", "Daily Free"};
    const auto& words = WordDataManager::WordCode;
    const goods::Summon& summon = goods::summons()[summonID];
    const auto press = [this, &summon] { pressSummon(summon.type, summon.gems); };
    const auto touch = shopView->addSlideButton(picture, titles[summonID], summonID);
    if (summon.gems == 0)
        touch->clickNext(this, press);
    else
        touch->clickNext(this, [this, press,
                                question = summonID == 0 ? &words.use50gemtosummon11card
                                                         : &words.use5gemtosummon1card] { ask(*question, press); });
}

void ShopViewController::ask(const std::string& question, std::function<void()> yes)
{
    calloutViewController()->slideUp(
        make<PopupOkAndCancelViewController>(540, 200, question, Callback<>(this, std::move(yes))));
}

void ShopViewController::pressSummon(const std::string& type, int gemRequest)
{
    const auto& words = WordDataManager::WordCode;
    const UserData& player = *UserData::getInstance();
    summonAPI = make<SummonAPI>(type);
    if (!summonAPI->isLeftOpen()) { // otherwise the cards may be there already, and paid
        if (int(player.cards().size()) >= player.bagslot())
            return calloutViewController()->slideUp(make<PopupCardMaxViewController>(
                str(words.yourbagarefull, ". ", words.usegemtoexpandslotorgoinventory), ""));
        if (player.gems() < gemRequest) return ask(words.notenoughgemgotogemshop, [this] { openGemShop(); });
    }

    summonType = type;
    summonAPI->onComplete(this, [this] { showAnimation(); });
    summonAPI->onError(this, [this](const APIErrorEvent& error) {
        calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(error.errorMessage));
    });
    summonAPI->load();
}

void ShopViewController::showAnimation()
{
    if (summonAPI->cards.empty()) return;
    freezeMenu(true);
    view()->touchable(false);
    navigationBar->touchable(false);
    tween(view(), 0.7s).to(prop::alpha, 0);
    after(500ms, this, InputHold::until([this] { reveal(); }));
}

void ShopViewController::reveal()
{
    const auto showCards = [this] {
        navigationBar->touchable(true);
        ArdentideUtil::showSpinner(WordDataManager::WordCode.loading); // until the first detail has come
        showCard(0);
    };
    calloutViewController()->addChildViewController(
        make<SummonAnimationViewController>(summonAPI->cards, summonType, Callback<>(this, showCards)));
}

/// The cards' details follow one another; the last one leads back to the shop.
void ShopViewController::showCard(std::size_t index)
{
    if (index == summonAPI->cards.size()) return goBackFunction();
    calloutViewController()->addChildViewController(make<CardDetailViewController>(
        summonAPI->cards[index], Callback<>(this, [this, index] { showCard(index + 1); })));
}

void ShopViewController::goBackFunction()
{
    view()->touchable(true);
    freezeMenu(false);
    tween(view(), 0.7s).to(prop::alpha, 1);
}

void ShopViewController::destroy()
{
    if (ended()) return;
    loader->destroy();
    SettingPageViewController::destroy();
}
