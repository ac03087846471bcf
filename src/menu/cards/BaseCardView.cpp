#include "menu/cards/BaseCardView.h"

Point BaseCardView::place(int index)
{
    constexpr int columns = 5;
    constexpr double columnWidth = 112;
    return {45 + columnWidth * (index % columns), 70 + rowHeight * (index / columns)};
}

void BaseCardView::clearCard()
{
    nowCardIndex = 0;
    containerHeight = 0;
    lastContainerY = unseen;
}

void BaseCardView::moving()
{
    showItemInArea();
    UIScrollView::moving();
}

void BaseCardView::updateContainer()
{
    showItemInArea();
    UIScrollView::updateContainer();
}

double BaseCardView::getMagnitude()
{
    return containerHeight + rowHeight + 20;
}
