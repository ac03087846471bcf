#include "battle/presentation/BattleConditionManager.h"

#include "base/Timeline.h"
#include "model/GameValue.h"
#include "presentation/Bigasset.h"

using namespace GameValue;

namespace {
constexpr Point place{320, 180};
constexpr double radius = 73;
constexpr double unlit = 0.3;
constexpr double shadowSize = 230, shadow = 0.45;

std::string pictureOf(int code)
{
    switch (code) {
    case CONDITION_BREAK_5_GEM:
    case CONDITION_COMBO_6:
    case CONDITION_2_COMBO_PER_ELEMENT: return "gemcondition";
    case CONDITION_MINION_SHIELD:
    case CONDITION_REVIVE_MINION_SHIELD: return "shield";
    case CONDITION_SHARE_LIFE: return "sharelife";
    default: return {};
    }
}

/// How far the small circles follow the first one, in degrees.
std::vector<double> places(int code)
{
    switch (code) {
    case CONDITION_BREAK_5_GEM: return {0, -26, -52, -78, -104};
    case CONDITION_COMBO_6: return {0, -60, -120, -180, -240, -300};
    default: return {0, -26, -52, 180, 154, 128};
    }
}
}

void BattleConditionManager::destroy()
{
    Root_effect_all->destroy();
    Object::destroy();
}

void BattleConditionManager::loadBattleCondition(int code)
{
    if (const auto old = std::exchange(_badge, nullptr)) old->destroy();
    _big = nullptr;
    _small.clear();
    _combos = 0;
    _code = code;
    const auto picture = pictureOf(code);
    if (picture.empty()) return;
    const auto file = "battle_condition/" + picture;
    if (_assets.enqueue(file + ".png") && picture == "gemcondition") _assets.queue->enqueue(file + ".xml");
    _assets.queue->load(this, [this, code](double progress) {
        if (progress == 1 && code == _code && !_badge) build();
    });
}

void BattleConditionManager::build()
{
    const bool circles = pictureOf(_code) == "gemcondition";
    const auto picture = _assets.queue->texture(circles ? "bigcircle" : pictureOf(_code));
    if (!picture) return;
    _badge = Root_effect_all->addChild(make<Container>());
    _badge->moveTo(place.x, place.y);
    _badge->blendMode(blend::screen);
    if (circles) darken();
    _big = _badge->addChild(make<Image>(picture));
    _big->pivot(_big->width() / 2, _big->height() / 2);
    if (!circles) return _big->alpha(_code == CONDITION_SHARE_LIFE ? 1 : 0);

    _big->moveTo(9, 5);
    for (std::size_t i = 0; i < places(_code).size(); ++i) {
        const auto small = _badge->addChild(make<Image>(_assets.queue->texture("minicircle")));
        small->pivot(small->width() / 2, small->height() / 2);
        small->alpha(unlit);
        _small.push_back(small);
    }
    turn();
    _badge->eachFrame().add(this, [this](double seconds) {
        _angle = std::fmod(_angle + 18 * seconds, 360);
        turn();
    });
}

/// The circles are made of light, which would be lost before a bright monster.
void BattleConditionManager::darken()
{
    _shadow = _badge->addChild(make<Image>(Bigasset::monster_shadow));
    _shadow->pivot(_shadow->width() / 2, _shadow->height() / 2);
    _shadow->width(shadowSize);
    _shadow->height(shadowSize);
    _shadow->alpha(shadow);
    _shadow->blendMode(blend::normal);
}

void BattleConditionManager::turn()
{
    const auto behind = places(_code);
    for (std::size_t i = 0; i < _small.size(); ++i) {
        const double angle = degrees(_angle + behind[i]);
        _small[i]->moveTo(radius * std::cos(angle), radius * std::sin(angle));
    }
}

void BattleConditionManager::light(std::size_t count, bool isMet)
{
    for (std::size_t i = 0; i < std::min(count, _small.size()); ++i) tween(_small[i], 1s).to(prop::alpha, 1);
    if (!isMet) return;
    tween(_big, 1s).to(prop::alpha, unlit);
    tween(_shadow, 1s).to(prop::alpha, shadow * unlit);
}

void BattleConditionManager::signalActive(int gems)
{
    if (!_badge) return;
    switch (_code) {
    case CONDITION_BREAK_5_GEM: return light(gems, gems >= 5);
    case CONDITION_COMBO_6: ++_combos; return light(_combos, _combos >= 6);
    case CONDITION_2_COMBO_PER_ELEMENT: return light(6, true);
    case CONDITION_MINION_SHIELD:
    case CONDITION_REVIVE_MINION_SHIELD: return shake();
    }
}

void BattleConditionManager::shake()
{
    stopTweens(_big);
    _big->moveTo(0, 0);
    const auto flash = timeline(_big);
    flash->append(_big, 0.1s).to(prop::alpha, 1);
    flash->append(_big, 1s).to(prop::alpha, 0);
    const auto moves = timeline(_big);
    for (const double d : {10.0, 6.0, 2.0})
        for (const Point by : {Point{-d, -d}, {d, -d}, {-d, d}, {d, d}})
            moves->append(_big, 0.01s).to(prop::x, by.x).to(prop::y, by.y);
    moves->append(_big, 0.01s).to(prop::x, 0).to(prop::y, 0);
}

void BattleConditionManager::signalDeactive()
{
    _combos = 0;
    if (_small.empty()) return;
    tween(_big, 1s).to(prop::alpha, 1);
    tween(_shadow, 1s).to(prop::alpha, shadow);
    for (const auto& small : _small) tween(small, 1s).to(prop::alpha, unlit);
}
