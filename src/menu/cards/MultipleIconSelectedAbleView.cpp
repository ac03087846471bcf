#include "menu/cards/MultipleIconSelectedAbleView.h"

#include "base/Text.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"

void MultipleIconSelectedAbleView::addCheckIcon(int index)
{
    add(_checkIcons, index, make<Image>(Bigasset::icon_selected), {63, -8});
}

void MultipleIconSelectedAbleView::addPriceBar(int index, int value)
{
    const auto bar = make<Container>();
    bar->addChild(make<Image>(Bigasset::icon_pricebar));
    const auto price =
        bar->addChild(make<TextField>(68, 22, ArdentideUtil::addCommaOnText(str(value)), "Futura", 24, 0xFFFFFF));
    price->hAlign(HAlign::left);
    price->vAlign(VAlign::top);
    price->autoScale(true);
    price->moveTo(30, 8);
    add(_priceBars, index, bar, {0, 30});
}

void MultipleIconSelectedAbleView::add(Marks& marks, int index, Ref<Node> mark, Point offset)
{
    const ImageIcon& icon = *imageCard.at(index);
    mark->moveTo(icon.x() + offset.x, icon.y() + offset.y);
    mark->touchable(false);
    marks[index] = addContent(mark);
}

void MultipleIconSelectedAbleView::show(const Marks& marks, int index, bool visible)
{
    if (const auto mark = marks.find(index); mark != marks.end()) mark->second->visible(visible);
}

void MultipleIconSelectedAbleView::clearCard()
{
    for (Marks* marks : {&_checkIcons, &_priceBars})
        for (const auto& [index, mark] : std::exchange(*marks, {})) mark->destroy();
    ImageIconListView::clearCard();
}
