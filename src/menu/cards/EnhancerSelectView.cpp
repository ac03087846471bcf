#include "menu/cards/EnhancerSelectView.h"

#include "base/Text.h"
#include "presentation/ArdentideUtil.h"

UIScrollView* EnhancerSelectView::initWithFrame(CGRect frame)
{
    CardChoiceView::initWithFrame(frame);
    addInfomationBar(nullptr, "Exp +0");
    return this;
}

void EnhancerSelectView::updateExpAndGoldcostText(int exp, int gold)
{
    updateTexts(ArdentideUtil::addCommaOnText(str("Exp +", exp)), ArdentideUtil::addCommaOnText(str("-", gold)));
}
