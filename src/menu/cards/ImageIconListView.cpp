#include "menu/cards/ImageIconListView.h"

#include "presentation/Bigasset.h"

#include <algorithm>

namespace {
/// Cards come first, then empty slots, then the one that offers more of them.
int rank(const Ref<ImageIcon>& icon)
{
    const auto& picture = icon->cardImage->texture();
    return picture == Bigasset::icon_plus_bg ? 2 : picture == Bigasset::icon_normol_bg ? 1 : 0;
}
}

void ImageIconListView::addImageCardWithText(Ref<ImageIcon> icon)
{
    const Point corner = place(nowCardIndex++);
    icon->moveTo(corner.x, corner.y);
    icon->hide();
    _pictures->addChild(icon->cardImage);
    _texts->addChild(icon->lvText);
    _dims->addChild(icon->DimQuad);
    _costBars->addChild(icon->DisableImg);
    if (icon->troopIcon) _troopMarks->addChild(icon->troopIcon);
    containerHeight = corner.y + 10;
    imageCard.push_back(std::move(icon));
    setNeedsLayout();
}

void ImageIconListView::clearCard()
{
    for (const auto& icon : std::exchange(imageCard, {})) icon->destroy();
    BaseCardView::clearCard();
    setNeedsLayout();
}

void ImageIconListView::layoutSubviews()
{
    orderByKind();
    BaseCardView::layoutSubviews();
}

void ImageIconListView::orderByKind()
{
    if (std::ranges::is_sorted(imageCard, {}, rank)) return;
    std::ranges::stable_sort(imageCard, {}, rank);
    for (const auto& icon : imageCard) _pictures->addChild(icon->cardImage);
}

void ImageIconListView::showItemInArea()
{
    constexpr double step = 20; // small enough that no row comes in late
    constexpr double above = -170, below = 100;
    const double offset = position();
    if (imageCard.empty() || std::abs(offset - lastContainerY) < step) return;
    lastContainerY = offset;
    for (const auto& icon : imageCard) {
        const double top = offset + icon->y();
        top > above&& top < areaHeight + below ? icon->show() : icon->hide();
    }
}

void ImageIconListView::destroy()
{
    if (ended()) return;
    for (const auto& icon : std::exchange(imageCard, {})) icon->destroy();
    BaseCardView::destroy();
}
