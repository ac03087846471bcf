#include "menu/cards/SellCardView.h"

#include "base/Text.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"

UIScrollView* SellCardView::initWithFrame(CGRect frame)
{
    CardChoiceView::initWithFrame(frame);
    addInfomationBar(Bigasset::miniicon_card, str("0/", limitCardSell));
    return this;
}

void SellCardView::updateText(int cardCount, int gold)
{
    updateTexts(str(cardCount, "/", limitCardSell), ArdentideUtil::addCommaOnText(str("+", gold)));
}
