#include "menu/cards/BaseCardViewController.h"

#include "base/Text.h"
#include "menu/pages/PageMeasures.h"
#include "presentation/Cardasset.h"

void BaseCardViewController::showGrid(ImageIconListView* grid, double y)
{
    const auto page = make<UIView>();
    page->initWithFrame(PageMeasures::PAGE_RECT);
    grid->initWithFrame(PageMeasures::PAGE_RECT_WITHNAV);
    grid->y(y);
    page->addChild(grid);
    view(page);
}

Ref<ImageIcon> BaseCardViewController::cardIcon(int cardDataID, const std::string& text)
{
    const auto icon = make<ImageIcon>(Cardasset::getTextureByID(cardDataID), text);
    icon->cardImage->name(str("card", cardDataID));
    return icon->initAsTouchAbleObject();
}
