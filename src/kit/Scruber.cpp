#include "kit/Scruber.h"

#include "kit/UIDefaultAssetManager.h"

namespace {
constexpr double radius = 5;
}

Scruber::Scruber()
{
    addChild(make<Image>(UIDefaultAssetManager::topScrubber()));
    _middle = addChild(make<Quad>(2 * radius, 1, 0x000000));
    _middle->y(radius);
    _middle->alpha(0.5);
    _bottom = addChild(make<Image>(UIDefaultAssetManager::bottomScrubber()));
    height(2 * radius);
}

void Scruber::height(double value)
{
    _height = value;
    const double middle = std::max(0.0, value - 2 * radius);
    _middle->visible(middle > 0);
    _middle->height(std::max(1.0, middle));
    _bottom->y(radius + middle);
}
