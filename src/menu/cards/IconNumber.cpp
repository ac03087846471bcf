#include "menu/cards/IconNumber.h"

#include "model/UserData.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"

namespace {
Ref<Image> badgeOf(int position)
{
    if (position == IconNumber::ELEMENT)
        return ArdentideUtil::getMiniIconElementByElement(UserData::getInstance()->element);
    const auto badge = ArdentideUtil::getTroopIconByIndex(position);
    return badge ? badge : make<Image>(Bigasset::icon_companian);
}
}

IconNumber::IconNumber(int position) : _badge(badgeOf(position))
{
    if (!_badge) return; // a player without an element
    const auto& place = *Bigasset::iconnumber_follower_selected;
    _badge->moveTo((place.width() - _badge->width()) / 2, (place.height() - _badge->height()) / 2);
    addChild(_badge);
}

void IconNumber::updateIconImage(Status status)
{
    if (_background) _background->destroy();
    _background = make<Image>(status == LEADER_SELECTED     ? Bigasset::iconnumber_leader_selected
                              : status == FOLLOWER_SELECTED ? Bigasset::iconnumber_follower_selected
                                                            : Bigasset::skillbox_icon_none);
    addChildAt(_background, 0);
    if (status == LEADER_SELECTED) {
        constexpr double growth = 1.2, rise = 10;
        _background->moveTo(-_background->width() * (growth - 1) / 2, -_background->height() * (growth - 1) / 2 - rise);
        _background->scale(growth);
    }
    if (status == NONE && _badge) _badge->alpha(0.3);
}
