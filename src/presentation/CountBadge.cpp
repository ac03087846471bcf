#include "presentation/CountBadge.h"

#include "display/Image.h"
#include "display/TextField.h"
#include "presentation/Bigasset.h"

CountBadge::CountBadge(int count)
{
    constexpr double room = 26; // three digits stay within the round
    const auto ball = addChild(make<Image>(Bigasset::red_ball));
    const auto number = addChild(make<TextField>(room, ball->height(), std::to_string(count), "Futura", 24, 0xFFFFFF));
    number->autoScale(true);
    number->x((ball->width() - room) / 2);
    touchable(false);
}
