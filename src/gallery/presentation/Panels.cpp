#include "gallery/GalleryPage.h"
#include "presentation/BG9Slide.h"
#include "presentation/Bigasset.h"

namespace {
void fill(Container& page)
{
    const auto show = [&](Ref<BG9Slide> panel, double y) { page.addChild(panel)->moveTo(40, y); };
    show(make<BG9Slide>(160, make<Image>(Bigasset::icon_gift_gold), BG9Slide::WITH_JEWEL_UP, true), 50);
    show(make<BG9Slide>(160, nullptr, BG9Slide::WITH_JEWEL_DOWN)->initWithDoubleQuad(120), 290);
    const auto plain = make<BG9Slide>(100, nullptr, BG9Slide::UP);
    plain->creatQuad(10, 10, 540, 80, 0.3);
    show(plain, 500);
    show(make<BG9Slide>(100, nullptr, BG9Slide::DOWN), 660);
    show(make<BG9Slide>(40), 790);
}

const GalleryPage panels("Panels", fill);
}
