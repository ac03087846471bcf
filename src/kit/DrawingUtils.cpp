#include "kit/DrawingUtils.h"

Ref<Shape> DrawingUtils::getRectSprite(double w, double h, std::uint32_t color, double x, double y)
{
    auto shape = make<Shape>();
    shape->rectangle({0, 0, w, h}, Paint::colour(color));
    shape->moveTo(x, y);
    return shape;
}
