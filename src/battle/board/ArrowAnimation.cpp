#include "battle/board/ArrowAnimation.h"

#include "display/Image.h"

#include "presentation/Bigasset.h"

ArrowAnimation::ArrowAnimation()
{
    const auto arrow = addChild(make<Image>(Bigasset::battle_arrowdown));
    tween(arrow, 0.3s).to(prop::y, -10).repeat(true);
    touchable(false);
}
