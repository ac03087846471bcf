#include "battle/combatants/PlayerCard.h"

#include "battle/GameTimePossitionEnum.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"

using namespace GameTimePossitionEnum;

namespace {
// The window through which the light is seen.
constexpr Property windowX = property<Container>([](Container& c) { return c.clip()->x; },
                                                 [](Container& c, double value) { c.clip()->x = value; });
constexpr Property windowWidth = property<Container>([](Container& c) { return c.clip()->width; },
                                                     [](Container& c, double value) { c.clip()->width = value; });
}

PlayerCard::PlayerCard(bool isLeader) :
    _mute(make<Image>(Bigasset::battle_iconstatus_mute)), _ready(make<Image>(Bigasset::mini_ready))
{
    for (const auto& layer : {Root_HUD, Root_Text}) layer->touchable(false);
    if (isLeader) Root_HUD->addChild(make<Image>(Bigasset::battledeck_leaderbg))->moveTo(-3, -3);
}

PlayerCard* PlayerCard::initWithImage(Ref<Image> picture, const std::string& element)
{
    Root_Card->addChild(std::move(picture));
    if (const auto flag = ArdentideUtil::getMiniFlagByElement(element)) {
        flag->x(CARD_WIDTH - flag->width());
        Root_HUD->addChild(flag);
    }
    _ready->moveTo((CARD_WIDTH - _ready->width()) / 2, -10);
    _ready->visible(false);
    Root_HUD->addChild(_ready);
    _shine->addChild(make<Image>(Bigasset::battledeck_skillactivate));
    _shine->clip(_shine->contentBounds());
    _shine->visible(false);
    Root_HUD->addChild(_shine);
    _mute->visible(false);
    Root_HUD->addChild(_mute);
    return this;
}

void PlayerCard::x(double value)
{
    for (const auto& layer : {Root_Card, Root_HUD, Root_Text}) layer->x(value);
}

void PlayerCard::y(double value)
{
    for (const auto& layer : {Root_Card, Root_HUD, Root_Text}) layer->y(value);
}

void PlayerCard::jump()
{
    hop(-20, ACTIVATE_CARD_Y);
}

void PlayerCard::fall()
{
    hop(20, ACTIVATE_OPPONENT_CARD_Y);
}

void PlayerCard::hop(double by, double readyY)
{
    const bool hopping = _hop && _hop->running();
    if (!hopping) _restingY = y();
    stopTweens(this);
    _hop = timeline(this);
    _hop->append(this, 0.1s).to(prop::cardY, y() + by).ease(ease::sineOut);
    _hop->append(this, 0.1s).to(prop::cardY, _active ? readyY : _restingY).ease(ease::sineIn);
}

void PlayerCard::activeTurn(int value, bool ready)
{
    if (!_countdown) {
        _countdown = make<TextField>(0, 0, "", "Futura", 22, 0xFFFFFF);
        _countdown->autoSize(AutoSize::both);
        _countdown->moveTo(CARD_WIDTH - 16, 3);
        Root_Text->addChild(_countdown);
    }
    const std::string text = value == -1 ? "" : ready && value > 0 ? "R" : std::to_string(value);
    if (text == _countdown->text()) return;
    _active = ready;
    cardActive(ready);
    _ready->visible(text == "R");
    _countdown->text(text);
    _countdown->pivot(std::floor(_countdown->contentBounds().width / 2), 0);
    stopTweens(_countdown);
    _countdown->scale(1);
    const auto pulse = timeline(_countdown);
    pulse->append(_countdown, 0.2s).to(prop::scale, 1.4);
    pulse->append(_countdown, 0.2s).to(prop::scale, 1);
}

void PlayerCard::cardActive(bool on)
{
    if (_shine->visible() == on) return;
    _shine->visible(on);
    stopTweens(_shine);
    cancelAndClear(_nextSweep);
    if (on) sweep();
}

void PlayerCard::sweep()
{
    _shine->clip()->x = 0;
    _shine->clip()->width = 0;
    tween(_shine, 0.6s).to(windowWidth, CARD_WIDTH).ease(ease::quintOut);
    tween(_shine, 0.7s).delay(0.1s).to(windowX, CARD_WIDTH).ease(ease::quintOut).then(this, [this] {
        _nextSweep = after(2s, this, [this] { sweep(); });
    });
}

void PlayerCard::destroy()
{
    stopTweens(this);
    for (const auto& layer : {Root_Card, Root_HUD, Root_Text}) layer->destroy();
    Object::destroy();
}
