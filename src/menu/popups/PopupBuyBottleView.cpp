#include "menu/popups/PopupBuyBottleView.h"

#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

UIView* PopupBuyBottleView::initWithFrame(CGRect frame)
{
    PopupGoodsView::initWithFrame(frame);
    addBuyButtons();
    return this;
}

void PopupBuyBottleView::addLifeBottleText()
{
    const auto& words = WordDataManager::WordCode;
    addGoods({Bigasset::icon_lifebottle, Bigasset::icon_lifebottle_shop, words.lifebottle, words.lifebottledescription,
              375});
}

void PopupBuyBottleView::addEnergyBottleText()
{
    const auto& words = WordDataManager::WordCode;
    addGoods({Bigasset::icon_energybottle, Bigasset::icon_energybottle_shop, words.energybottle,
              words.energybottledescription, 360});
}
