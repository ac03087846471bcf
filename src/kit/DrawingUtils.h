#pragma once

#include "display/Shape.h"

namespace DrawingUtils {
/// A filled rectangle at a place.
Ref<Shape> getRectSprite(double w, double h, std::uint32_t color = 0, double x = 0, double y = 0);
}
