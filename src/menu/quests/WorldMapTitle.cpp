#include "menu/quests/WorldMapTitle.h"

#include "presentation/Bigasset.h"

WorldMapTitle::WorldMapTitle(const std::string& map_name)
{
    touchable(false);
    const auto left = addChild(make<Image>(Bigasset::maptitle_left));
    const auto middle = addChild(make<Image>(Bigasset::maptitle_midle));
    const auto right = addChild(make<Image>(Bigasset::maptitle_right));
    middle->x(left->width());
    middle->width(width() - left->width() - right->width());
    right->x(width() - right->width());

    titleFLB = addChild(make<StyledLabel>("", 1, StyledLabel::STYLE_TRAJANPRO_BROWN));
    titleFLB->setAlignToCenter();
    titleFLB->moveTo(width() / 2, 38);
    setTitle(map_name);
}

void WorldMapTitle::setTitle(const std::string& name)
{
    constexpr double room = 312;
    titleFLB->setText(name, room);
    titleFLB->pivot(0, std::trunc(0.75 * titleFLB->height()));
}
