#include "battle/combatants/MonsterHero.h"

#include "base/Number.h"
#include "base/Timeline.h"
#include "battle/GameModel.h"
#include "battle/combatants/MonsterStageController.h"
#include "battle/presentation/AnimateOutParticle.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "presentation/Bigasset.h"

namespace {
constexpr double BOSS_OFFSET_Y = 20;
constexpr double SCALE_ENCHANGE_BOSS = 1.5;
constexpr double MAX_VIEW_HEIGHT = 280;
constexpr double SCREEN_WIDTH = 640;

Ref<TextField> counter()
{
    const auto field = make<TextField>(0, 0, "", "BattleFont", 26, 0xFFFFFF);
    field->autoSize(AutoSize::both);
    return field;
}

const Ref<Texture>& iconOf(const ActiveSkill& skill)
{
    using A = Bigasset;
    const auto& kind = skill.base();
    const bool helps = kind.skillCurseHeroType == SkillCurseHeroType::CURSE_ME;
    if (kind.skillCurseType == SkillCurseType::ATTACK)
        return helps ? A::battle_iconstatus_atk_up : A::battle_iconstatus_atk_down;
    if (kind.skillCurseType == SkillCurseType::DEFENSE)
        return helps ? A::battle_iconstatus_def_up : A::battle_iconstatus_def_down;
    if (kind.skillCurseType == SkillCurseType::HEAL)
        return helps ? A::battle_iconstatus_hp_up : A::battle_iconstatus_hp_down;
    return kind.skillCurseType == SkillCurseType::POISON ? A::battle_iconstatus_poison : A::battle_iconstatus_curse;
}

constexpr Property clipHeight = property<Container>([](Container& c) { return c.clip()->height; },
                                                    [](Container& c, double value) { c.clip()->height = value; });
}

MonsterHero::MonsterHero(int display, const std::string& element) :
    shadow_monster(make<Image>(Bigasset::monster_shadow)), _display(display), _bar(make<MonsterPowerBar>(element)),
    _mute(make<Image>(Bigasset::battle_iconstatus_mute)), _attackTurn(counter()), _skillTurn(counter())
{
    for (const auto& layer : {viewHUD, viewTextHUD}) layer->touchable(false);
    shadow_monster->touchable(false);
    shadow_monster->blendMode(blend::multiply);
    shadow_monster->alpha(0.75);
    _mute->visible(false);
}

void MonsterHero::initWith(Ref<Texture> picture, double scale, double floats)
{
    _picture = viewMonster->addChild(make<Image>(std::move(picture)));
    _picture->pivot(0, _picture->height() + floats);
    ScaleFitWidth(scale);
}

void MonsterHero::ScaleFitWidth(double scale)
{
    _picture->width(roundHalfUp(_picture->width() * scale));
    _picture->height(roundHalfUp(_picture->height() * scale));
}

bool MonsterHero::ScaleIfBoss()
{
    if (_display != MonsterStageController::DISPLAY_BOSS) return false;
    const double before = width();
    // As far as it stays whole between the top edge and the cards.
    ScaleFitWidth(std::clamp((MAX_VIEW_HEIGHT + BOSS_OFFSET_Y) / _picture->height(), 1.0, SCALE_ENCHANGE_BOSS));
    viewMonster->x(viewMonster->x() - (width() - before) / 2);
    viewMonster->y(-BOSS_OFFSET_Y);
    viewHUD->y(-BOSS_OFFSET_Y);
    return true;
}

void MonsterHero::setupHUD()
{
    const double top = viewMonster->bounds(viewMonster->parent()).y + MAX_VIEW_HEIGHT;
    if (top < 0) _picture->y(_picture->y() + roundHalfUp(-top / 2) + BOSS_OFFSET_Y);
    _restingY = _picture->y();

    shadow_monster->width(0.8 * width());
    shadow_monster->scaleY(shadow_monster->scaleX());
    shadow_monster->pivot(0, shadow_monster->contentBounds().height / 2);
    shadow_monster->moveTo(viewMonster->x() + 0.1 * width(), viewMonster->y() + _restingY);

    // A boss may reach over the screen's edges; what tells of it must not.
    const double x = std::max(0.0, viewMonster->x());
    const double w = std::min(SCREEN_WIDTH, viewMonster->x() + width()) - x;
    for (const auto& layer : {viewHUD, viewTextHUD}) layer->x(x);

    _bar->initWithWidth(0.8 * w);
    _bar->moveTo(0.1 * w, -17);
    viewHUD->addChild(_bar);
    _column->moveTo(w - 25, -185);
    viewHUD->addChild(_column);
    viewHUD->addChild(_mute);
    _attackTurn->moveTo(w - 50, -237);
    _skillTurn->moveTo(w - 50, -207);
    viewTextHUD->addChild(_attackTurn);
    viewTextHUD->addChild(_skillTurn);

    const Rect shown = viewMonster->bounds(viewMonster->parent());
    _aim = {shown.x + shown.width / 2, shown.y + shown.height / 2};
    _mute->moveTo(_aim.x - x - _mute->width() / 2, _aim.y - viewHUD->y() - _mute->height() / 2);
}

// Counters and icons.

void MonsterHero::count(TextField& field, const char* sign, int value)
{
    field.text(sign + std::to_string(value));
    field.colour(value == 1 ? 0xFF0000 : 0xFFFFFF);
}

void MonsterHero::showIcons(const std::vector<const ActiveSkill*>& running)
{
    _column->destroyChildren();
    double y = 0;
    for (const auto* skill : running) {
        const auto icon = _column->addChild(make<Image>(iconOf(*skill)));
        icon->scale(0.7);
        icon->y(y);
        y += icon->height() + 5;
    }
}

// Movements.

void MonsterHero::shakeMonster(double force)
{
    stopTweens(_picture); // the next blow may come before it rests
    const auto moves = timeline(_picture);
    for (const double d : {10 * force, 6 * force, 2 * force})
        for (const Point by : {Point{-d, -d}, {d, -d}, {-d, d}, {d, d}})
            moves->append(_picture, 0.03s).to(prop::x, by.x).to(prop::y, _restingY + by.y);
    moves->append(_picture, 0.03s).to(prop::x, 0).to(prop::y, _restingY);
}

void MonsterHero::hop()
{
    const double resting = _display == MonsterStageController::DISPLAY_BOSS ? -BOSS_OFFSET_Y : 0;
    stopTweens(viewMonster);
    const auto moves = timeline(viewMonster);
    moves->append(viewMonster, 0.1s).to(prop::y, resting - 20).ease(ease::sineOut);
    moves->append(viewMonster, 0.1s).to(prop::y, resting).ease(ease::sineIn);
}

void MonsterHero::leave()
{
    showIcons({});
    for (const auto& field : {_attackTurn, _skillTurn}) field->visible(false);
    for (const Ref<Node>& fading : {Ref<Node>(shadow_monster), Ref<Node>(_bar)}) tween(fading, 0.5s).to(prop::alpha, 0);
}

void MonsterHero::hide()
{
    for (const auto& part : {viewMonster, viewHUD, viewTextHUD}) part->visible(false);
    shadow_monster->visible(false);
}

void MonsterHero::animateOut(Done onComplete)
{
    leave();
    const Rect body = _picture->bounds(viewMonster);
    const auto pieces = make<AnimateOutParticle>(body.width);
    pieces->moveTo(body.x + body.width / 2, body.bottom() + viewMonster->y());
    viewTextHUD->addChild(pieces);
    pieces->play();
    tween(pieces, 1s).to(prop::y, body.y + viewMonster->y()).to(prop::emissionRate, 0);
    viewMonster->clip(body);
    tween(viewMonster, 1s).to(clipHeight, 0).then(this, [this, onComplete] {
        viewMonster->visible(false);
        viewHUD->visible(false);
        onComplete();
    });
}

void MonsterHero::animateTransform(Done onComplete)
{
    leave();
    const auto ghost = viewMonster->addChild(make<Image>(_picture->texture()));
    const double scale = _picture->scaleX(), w = _picture->width(), h = _picture->height();
    const Rect body = _picture->bounds(viewMonster);
    ghost->pivot(ghost->contentBounds().width / 2, ghost->contentBounds().height / 2);
    ghost->moveTo(body.x + w / 2, body.y + h / 2);
    ghost->scale(scale);
    ghost->colour(0xFFD030);
    ghost->blendMode(blend::screen);
    const auto pulses = timeline(ghost);
    for (const Seconds length : {0.3s, 0.35s, 0.45s, 0.65s}) {
        pulses->append(ghost, length).to(prop::scale, scale * 1.4).to(prop::alpha, 0);
        pulses->append(ghost, 0s).to(prop::scale, scale).to(prop::alpha, 1);
    }
    pulses->append(ghost, 1s).to(prop::scale, scale * 1.4).to(prop::alpha, 0);
    pulses->join(_picture, 1s).to(prop::alpha, 0);
    pulses->then(this, [this, ghost, onComplete] {
        ghost->destroy();
        viewMonster->visible(false);
        viewHUD->visible(false);
        onComplete();
    });
}

void MonsterHero::animateRevive(Done onComplete)
{
    for (const auto& part : {viewMonster, viewHUD, viewTextHUD}) part->visible(true);
    viewMonster->clip({});
    shadow_monster->visible(true);
    tween(shadow_monster, 0.5s).to(prop::alpha, 0.75);
    tween(_bar, 0.5s).to(prop::alpha, 1);
    viewMonster->alpha(0);
    tween(viewMonster, 1s).to(prop::alpha, 1).then(this, [this, onComplete] {
        for (const auto& field : {_attackTurn, _skillTurn}) field->visible(true);
        onComplete();
    });
}

void MonsterHero::destroy()
{
    for (const Ref<Node>& part :
         {Ref<Node>(viewMonster), Ref<Node>(shadow_monster), Ref<Node>(viewHUD), Ref<Node>(viewTextHUD)})
        part->destroy();
    Object::destroy();
}
