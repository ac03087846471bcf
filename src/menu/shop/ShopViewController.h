#pragma once

#include "api/PartnerPayments.h"
#include "api/SummonAPI.h"
#include "menu/pages/SettingPageViewController.h"
#include "menu/shop/ShopView.h"
#include "presentation/ImageLoaders.h"

/// The shop: gems, bottles, room in the bag, and the summoning of new cards.
class ShopViewController final : public SettingPageViewController {
public:
    void transitionIn(Completion completed, bool viewDidJustAdded) override;
    void destroy() override;

protected:
    void loadView() override;

private:
    void addGoods();
    void followPlayer();
    void loadedSummon(Bitmap& picture, int summonID);

    void buyGems();
    void openGemShop();
    void payPartner();
    void getOldTransection();
    void checkTenlioError(const APIErrorEvent& error);
    void parseTenlioBuyAPI();

    void ask(const std::string& question, std::function<void()> yes);
    void pressSummon(const std::string& type, int gemRequest);
    void showAnimation();
    void reveal();
    void showCard(std::size_t index);
    void goBackFunction();

    Ref<ShopView> shopView;
    std::string summonType;
    Ref<SummonAPI> summonAPI;
    Ref<PayTenlioCheckAPI> apiCheckTenlio;
    Ref<PayTenlioBuyAPI> apiBuyPayTenlio;
    const Ref<ImageLoaders> loader = make<ImageLoaders>();
};
