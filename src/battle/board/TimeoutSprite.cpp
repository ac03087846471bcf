#include "battle/board/TimeoutSprite.h"

#include "presentation/Bigasset.h"

TimeoutSprite::TimeoutSprite()
{
    const auto frame = make<Image>(Bigasset::battle_diamontimebar);
    _maxBarwidth = frame->width() - 4;
    const auto add = [this](Ref<Image> picture, double x, double width) {
        picture->width(width);
        picture->moveTo(x, -90);
        return addChild(std::move(picture));
    };
    add(make<Image>(Bigasset::battle_diamontimebar_bg), -48, _maxBarwidth);
    _bar = add(make<Image>(Bigasset::battle_diamontimebar_hilight), -48, _maxBarwidth);
    add(frame, -50, frame->width());
    touchable(false);
}
