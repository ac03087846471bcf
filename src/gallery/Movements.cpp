#include "display/Image.h"
#include "gallery/GalleryPage.h"

namespace {
void fill(Container& page)
{
    const std::pair<const char*, Ease> curves[] = {
        {"linear", ease::linear},         {"quadOut", ease::quadOut},     {"cubicInOut", ease::cubicInOut},
        {"quintOut", ease::quintOut},     {"sineInOut", ease::sineInOut}, {"expoIn", ease::expoIn},
        {"circIn", ease::circIn},         {"backOut", ease::backOut},     {"backOutIn", ease::backOutIn},
        {"elasticOut", ease::elasticOut}, {"bounceOut", ease::bounceOut},
    };
    double y = 0;
    for (const auto& [name, curve] : curves) {
        page.addChild(gallery::caption(name, 32, y + 8));
        const auto runner = page.addChild(make<Quad>(40, 40, 0xE0A030));
        runner->moveTo(200, y);
        tween(runner, 1.5s).to(prop::x, 540).ease(curve).repeat(true);
        y += 56;
    }
}

const GalleryPage movements("Movements", fill);
}
