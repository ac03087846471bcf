#pragma once

#include "api/PartnerPayments.h"
#include "menu/pages/SettingPageViewController.h"
#include "menu/shop/GemShopView.h"

/// Sells gems for money, as a sheet. What is paid goes through the platform's store or, in one edition, a partner's
/// page.
class GemShopViewController final : public SettingPageViewController {
public:
    void viewWillDisappear(bool animated) override;

protected:
    void loadView() override;

private:
    void addPacks();
    void finishEarlierPurchase();
    void parseCheckAPI();
    void showItem(int pack);
    void buy(int pack);
    void parseQexBuyAPI();
    void buyComplete();
    void buyFail();
    void errorAPI(const APIErrorEvent& error);
    void close();

    bool buying = false; ///< no other purchase, and no way out, until this one has ended
    int gemSelect = 0;   ///< gems in the pack that was tapped last
    Ref<PayQEXCheckAPI> apiCheckPayQex;
    Ref<PayQEXBuyAPI> apiBuyPayQex;
    Ref<GemShopView> gemShopView;
};
