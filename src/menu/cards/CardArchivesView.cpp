#include "menu/cards/CardArchivesView.h"

#include "menu/pages/PageMeasures.h"

UIScrollView* CardArchivesView::initWithFrame(CGRect frame)
{
    _waiting = addChild(make<Container>());
    _waiting->addChild(make<Quad>(frame.width, PageMeasures::PAGE_RECT.height, 0x000000))->alpha(0.5);
    const auto text = _waiting->addChild(make<TextField>(frame.width, 50, "...Waiting...", "Kozuka", 36, 0xFFFFFF));
    text->y(frame.height / 2 - 50);
    return ImageIconListView::initWithFrame(frame);
}

void CardArchivesView::cancelDelay()
{
    _waiting->destroy();
}
