#include "menu/popups/PopupExpandBagSlotsView.h"

#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

UIView* PopupExpandBagSlotsView::initWithFrame(CGRect frame)
{
    PopupGoodsView::initWithFrame(frame);
    addBuyButtons();
    const auto& words = WordDataManager::WordCode;
    std::string offer = words.use1gemtoincrease5slots; // a question in other places
    if (!offer.empty()) offer.pop_back();
    addGoods({Bigasset::icon_boxexpand, Bigasset::icon_expand_bag, words.expandslots, offer, 360});
    return this;
}
