#include "menu/frame/UserStatusView.h"

#include "base/Text.h"
#include "base/Timeline.h"
#include "model/UserData.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/BlinkObject.h"
#include "presentation/ChargeParticle.h"

namespace {
constexpr double gaugeHeight = 119, gaugeBottom = 144;
constexpr std::uint32_t white = 0xFFFFFF, black = 0;

/// Puts a text's box so that its middle lies at a point.
template <class Text>
Text centre(Text text, double x, double y)
{
    text->pivot(std::floor(text->width() / 2), std::floor(text->height() / 2));
    text->moveTo(x, y);
    return text;
}

/// Puts the middle of the box's left edge at a point.
template <class Text>
Text startAt(Text text, double x, double y)
{
    text->hAlign(HAlign::left);
    text->pivot(0, std::floor(text->height() / 2));
    text->moveTo(x, y);
    return text;
}
}

UIView* UserStatusView::initWithFrame(CGRect frame)
{
    buildPictures();
    buildEnergy();
    buildTexts();
    return UIView::initWithFrame(frame);
}

void UserStatusView::buildPictures()
{
    addChild(make<Image>(Bigasset::status_level_bg))->moveTo(26, gaugeBottom - gaugeHeight);
    _levelBar = addChild(make<Image>(Bigasset::status_levelbar));
    _levelBar->pivot(0, _levelBar->height());
    _levelBar->moveTo(26, gaugeBottom);
    addChild(make<Image>(Bigasset::status_top));
    addChild(make<BlinkObject>(make<Image>(Bigasset::status_top2), 5s, 1s))->touchable(false);
    if (const auto* player = UserData::getInstance())
        if (const auto element = ArdentideUtil::getMiniIconElementByElement(player->element))
            addChild(element)->moveTo(358, 97);
}

void UserStatusView::buildEnergy()
{
    _energyIcon = addChild(make<Container>());
    _energyIcon->name("energy");
    const auto jewel = _energyIcon->addChild(make<Image>(Bigasset::status_energy));
    jewel->x(640 - jewel->width());
    _energy = _energyIcon->addChild(centre(make<TextField>(100, 80, "", "FuturaX", 48, black), 550, 100));
    _maxEnergy = _energyIcon->addChild(centre(make<TextField>(100, 40, "", "FuturaX", 24, black), 550, 140));
    refillEnergyTouch = make<TouchComposerWithSound>(_energyIcon)->initAsAlphaButtonWithSound();
    _energyTime = addChild(centre(make<TextField>(100, 50, "", "Futura", 32, white), 458, 86));
}

void UserStatusView::buildTexts()
{
    _name = addChild(make<TextField>(230, 50, "", "KozukaBold", 32, white));
    _name->autoScale(true);
    _name->hAlign(HAlign::left);
    _name->moveTo(125, 42);

    const auto* player = UserData::getInstance();
    const auto number = [player](double width, double height, int (UserData::*value)() const, double size, bool comma) {
        const auto number = make<RunningNumber>(width, height, player ? (player->*value)() : 0, size, "Futura", comma);
        number->autoScale(true); // the rich keep their numbers in the same room
        return number;
    };
    _coin = addChild(startAt(number(94, 30, &UserData::coin, 24, true), 256, 110));
    _gems = addChild(startAt(number(66, 30, &UserData::gems, 24, true), 162, 110));
    _level = addChild(centre(number(70, 80, &UserData::level, 48, false), 72, 93));
    // Every player has one fragment of the element.
    addChild(startAt(make<TextField>(150, 30, "1", "Futura", 22, white), 395, 110));
    _gameTime = addChild(make<TextField>(300, 40, "", "Futura", 24, white));
    _gameTime->x(50);

    _duelNotice = make<Image>(Bigasset::duel_notice_icon);
    _duelNotice->name("duel notice");
    _duelNotice->moveTo(380, 10);
    fastToDuelTouch = make<TouchComposerWithSound>(_duelNotice);
}

void UserStatusView::setEnergy(int energy, int maxEnergy, const std::string& time)
{
    _energy->text(std::to_string(energy));
    _maxEnergy->text(str("/", maxEnergy));
    _energyTime->text(time);
    _energyTime->visible(time != "00:00");
}

void UserStatusView::setEXP(int exp, int maxexp)
{
    _levelBar->height(gaugeHeight * exp / maxexp);
}

void UserStatusView::gameTimeUpdate(const std::string& gameDate, const std::string& gameTime)
{
    _gameTime->text(gameDate + "  " + gameTime);
}

void UserStatusView::addDuelNotice(bool isFriendDuel)
{
    if (_duelNotice->parent()) return;
    _duelNotice->texture(isFriendDuel ? Bigasset::duelfriend_notice_icon : Bigasset::duel_notice_icon);
    _duelNotice->alpha(0);
    addChild(_duelNotice);
    pulseDuelNotice(true);
}

void UserStatusView::pulseDuelNotice(bool up)
{
    tween(AnimationClock::calm(), _duelNotice, 0.7s)
        .to(prop::alpha, up ? 1 : 0.3)
        .ease(up ? ease::sineOut : ease::sineIn)
        .then(this, [this, up] { pulseDuelNotice(!up); });
}

void UserStatusView::removeDuelNotice()
{
    AnimationClock::calm().stop(_duelNotice);
    _duelNotice->removeFromParent();
}

void UserStatusView::shackEnergyJewel()
{
    const auto sparks = addChild(make<ChargeParticle>("light", 1));
    sparks->moveTo(556.5, 106.5);
    sparks->shack();

    const auto shake = [this](Property property, std::initializer_list<double> places) {
        const auto steps = timeline(_shaking);
        for (const double place : places) steps->append(_energyIcon, 0.08s).to(property, place);
        steps->then(this, [this, property] { property.set(*_energyIcon, 0); });
    };
    stopTweens(_shaking);
    shake(prop::x, {-2, 2, -2, 2, -0.5, 0.5, -0.5, 0.5});
    shake(prop::y, {-6, 3, -5, 4, -4, 5});
}
