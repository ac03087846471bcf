#include "kit/CloseButtonCircleRound.h"

#include "display/Shape.h"

namespace {
Ref<Container> closeMark()
{
    const auto shape = make<Shape>();
    const Paint pen = Paint::colour(0xFFFFFF, 1, 3.5);
    shape->circle({18, 18}, 16, pen);
    shape->line({{12, 12}, {24, 24}}, pen);
    shape->line({{24, 12}, {12, 24}}, pen);
    auto mark = make<Container>();
    mark->addChild(shape);
    return mark;
}
}

CloseButtonCircleRound::CloseButtonCircleRound() : TintableButton(closeMark()) {}
