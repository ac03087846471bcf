#include "kit/TintableButton.h"

#include "display/FilteredContainer.h"
#include "kit/DrawingUtils.h"

namespace {
Ref<Container> wrap(const Ref<Container>& source)
{
    auto wrapper = make<FilteredContainer>();
    const Rect area = source->bounds(source->parent());
    wrapper->addChild(DrawingUtils::getRectSprite(area.width, area.height))->alpha(0);
    wrapper->addChild(source);
    return wrapper;
}
}

TintableButton::TintableButton(Ref<Container> source) : AlphaButton(wrap(source)) {}

void TintableButton::color(std::uint32_t rgb)
{
    _color = rgb;
    const double red = rgb >> 16 & 255, green = rgb >> 8 & 255, blue = rgb & 255;
    static_cast<FilteredContainer*>(skin())->filters(
        {ColourMatrix{{0, 0, 0, 0, red, 0, 0, 0, 0, green, 0, 0, 0, 0, blue, 0, 0, 0, 1, 0}}});
}
