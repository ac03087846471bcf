#include "battle/presentation/BattleAnimationViewControll.h"

#include "battle/GameAnimateTypeEnum.h"
#include "battle/GameModel.h"
#include "kit/MainScreen.h"
#include "model/SkillCurse.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/GameSoundManager.h"
#include "presentation/TouchComposerWithSound.h"

namespace {
constexpr Point middle{320, 480};
constexpr double buttonsY = 680;

Ref<ButtonLabel> button(Texture* picture, const std::string& text, const char* name)
{
    const auto button = make<ButtonLabel>(make<Image>(picture), text, WordDataManager::CorrectFont("Kozuka"), 22);
    button->name(name);
    return button;
}

GameSoundManager& sounds()
{
    return GameSoundManager::getInstance();
}
}

BattleAnimationViewControll::BattleAnimationViewControll() :
    _quad(make<Quad>(MainScreen::FRAME_FIX.width, MainScreen::FRAME_FIX.height, 0)),
    _acceptBtn(button(Bigasset::btn_yellow, WordDataManager::WordCode.acceptmyfate, "accept")),
    _okBtn(button(Bigasset::btn_red_withborder, WordDataManager::WordCode.ok, "ok")),
    _cancleBtn(button(Bigasset::btn_yellow, WordDataManager::WordCode.cancel, "cancel"))
{
    _quad->alpha(0);
    view->addChild(_quad);
    view->addChild(_sprite);
    for (const auto& [label, useBottle] :
         {std::pair{_acceptBtn, false}, std::pair{_okBtn, true}, std::pair{_cancleBtn, false}})
    {
        view->addChild(label);
        label->visible(false);
        make<TouchComposerWithSound>(label)->initAsAlphaButtonWithSound()->click(
            this, [this, useBottle = useBottle] { choose(useBottle); });
    }
    _acceptBtn->moveTo(middle.x - _acceptBtn->width() / 2, buttonsY);
    const double pair = _okBtn->width() + 50 + _cancleBtn->width();
    _okBtn->moveTo(middle.x - pair / 2, buttonsY);
    _cancleBtn->moveTo(middle.x + pair / 2 - _cancleBtn->width(), buttonsY);
    view->visible(false);
}

void BattleAnimationViewControll::destroy()
{
    view->destroy();
    Object::destroy();
}

void BattleAnimationViewControll::showAnimation()
{
    _sprite->destroyChildren();
    _sprite->moveTo(middle.x, middle.y);
    _sprite->alpha(1);
    _sprite->scale(1);
    view->visible(true);
    view->touchable(true);
    stopTweens(_quad);
    tween(_quad, 0.1s).to(prop::alpha, 0.75);
}

void BattleAnimationViewControll::closeAnimate(Seconds fading, std::function<void()> then)
{
    tween(_sprite, fading).to(prop::alpha, 0).then(this, [this, then = std::move(then)] {
        _sprite->destroyChildren();
        view->touchable(false);
        tween(_quad, 0.2s).to(prop::alpha, 0).then(this, [this] { view->visible(false); });
        then(); // another scene may follow in the dark
    });
}

void BattleAnimationViewControll::vanish(Seconds delay, double scale, std::function<void()> then)
{
    tween(_sprite, 0.5s)
        .delay(delay)
        .to(prop::scale, scale)
        .to(prop::alpha, 0)
        .ease(ease::quintIn)
        .then(this, [this, then = std::move(then)] { closeAnimate(0s, then); });
}

/// A picture about its middle, still invisible.
Ref<Image> BattleAnimationViewControll::piece(Texture* picture, double width, double height)
{
    const auto image = _sprite->addChild(make<Image>(picture));
    image->pivot(image->contentBounds().width / 2, image->contentBounds().height / 2);
    if (width > 0) image->width(width);
    if (height > 0) image->height(height);
    image->alpha(0);
    return image;
}

std::pair<Ref<Image>, Ref<Image>> BattleAnimationViewControll::rays()
{
    const auto first = piece(Bigasset::light), second = piece(Bigasset::light);
    first->scale(0.2);
    second->scale(0.2);
    return {first, second};
}

// Victory.

void BattleAnimationViewControll::playWinAnimation(std::string_view type, Done onComplete)
{
    makeRoom();
    showAnimation();
    sounds().playVictorySound();
    const bool duel = type == GameAnimateTypeEnum::DUEL_WIN;
    const auto circle = piece(Bigasset::bigcircle_gold, 330, 330);
    const auto [rayA, rayB] = rays();
    const auto swords = {piece(Bigasset::bigsword), piece(Bigasset::bigsword)};
    double side = -1;
    for (const auto& sword : swords) {
        sword->alpha(1);
        sword->moveTo(side * 492, -492);
        sword->rotation(degrees(180 + side * 45));
        tween(sword, 0.3s).delay(0.7s).to(prop::x, 0).to(prop::y, 0).ease(ease::quartIn);
        side = 1;
    }
    const auto title = piece(duel ? Bigasset::title_youwin : Bigasset::title_questclear);
    title->y(duel ? -20 : 0);
    title->scale(0.8);
    tween(circle, 0.7s).to(prop::alpha, 1).ease(ease::quartOut);
    tween(title, 1.5s).delay(0.7s).to(prop::alpha, 1).to(prop::scale, 1).ease(ease::quintOut);
    tween(rayA, 3s).delay(1s).to(prop::rotation, degrees(350)).ease(ease::quintOut);
    tween(rayA, 1s).delay(1s).to(prop::scaleX, 2.58).to(prop::scaleY, 2.94).to(prop::alpha, 0.4);
    tween(rayB, 3s).delay(1s).to(prop::rotation, degrees(-700)).ease(ease::quartOut);
    tween(rayB, 1s).delay(1s).to(prop::scaleX, 3.096).to(prop::scaleY, 3.528).to(prop::alpha, 0.6);
    tween(rayA, 48s).delay(3s).to(prop::rotation, degrees(330));
    tween(rayB, 48s).delay(3s).to(prop::rotation, degrees(-330));
    if (duel) {
        const auto bar = piece(Bigasset::bar_red_mid);
        bar->y(title->y() + title->height() / 2 + 5 + bar->height() / 2);
        const auto text = _sprite->addChild(make<TextField>(bar->width(), 40, " You Won !", "Futura", 22, 0xFFFFFF));
        text->moveTo(-text->width() / 2, bar->y() - bar->height() / 2);
        text->alpha(0);
        for (const Ref<Node>& late : {Ref<Node>(bar), Ref<Node>(text)}) tween(late, 1s).delay(2s).to(prop::alpha, 1);
    }
    vanish(6s, 1.5, onComplete);
}

// Defeat.

void BattleAnimationViewControll::playLoseAnimation(std::string_view type, Callback<bool> useLifeBottle)
{
    const auto& words = WordDataManager::WordCode;
    const bool bottle = type == GameAnimateTypeEnum::HAVE_LIFE, survival = type == GameAnimateTypeEnum::SURVIVAL;
    const auto& message = bottle                                 ? words.uselifebottlecontinue
                          : survival                             ? words.itsseemyoucantrevive
                          : type == GameAnimateTypeEnum::NO_LIFE ? words.youhavenolifebottle
                                                                 : words.youlose;
    _useLifeBottle = std::move(useLifeBottle);
    makeRoom();
    showAnimation();
    sounds().playDefeatSound();
    tween(_quad, 1s).to(prop::alpha, 0.8);

    const auto circle = piece(Bigasset::bigcircle_silver, 357, 330);
    circle->y(-40);
    tween(circle, 2s).delay(0.5s).to(prop::y, 0).to(prop::alpha, 1);
    tween(piece(Bigasset::title_youdie).get(), 2s).delay(2.7s).to(prop::alpha, 1);

    const auto bar = piece(Bigasset::bar_gray);
    bar->y(65);
    const auto text = _sprite->addChild(make<TextField>(bar->width(), bar->height() - 10, message,
                                                        WordDataManager::CorrectFont("Kozuka"), 22, 0xFFFFFF));
    text->autoScale(true);
    text->moveTo(-text->width() / 2, 65 - 5 - text->height() / 2);
    text->alpha(0);
    for (const Ref<Node>& late : {Ref<Node>(bar), Ref<Node>(text)}) tween(late, 1s).delay(5.7s).to(prop::alpha, 1);
    if (bottle)
        for (const auto& [opacity, turns] : {std::pair{0.6, 999.0}, std::pair{0.4, -674.0}}) {
            const auto ray = piece(Bigasset::light, 286, 247);
            ray->y(-165);
            tween(ray, 1s).delay(5.7s).to(prop::alpha, opacity);
            tween(ray, 60s).delay(4.7s).to(prop::rotation, degrees(turns)).ease(ease::linear);
        }
    if (bottle || survival) {
        const auto picture = piece(bottle ? Bigasset::big_lifebottle : Bigasset::big_nolife);
        picture->y(bottle ? -175 : -155);
        tween(picture, 1s).delay(5.7s).to(prop::alpha, 1);
    }
    after(6.9s, this, [this, bottle, duel = type == GameAnimateTypeEnum::DUEL_LOSE] {
        if (duel)
            vanish(2s, 0, [this] { _useLifeBottle.finish(false); });
        else if (bottle) {
            _okBtn->visible(true);
            _cancleBtn->visible(true);
        }
        else
            _acceptBtn->visible(true);
    });
}

void BattleAnimationViewControll::choose(bool useLifeBottle)
{
    for (const auto& label : {_acceptBtn, _okBtn, _cancleBtn}) label->visible(false);
    closeAnimate(useLifeBottle ? 0.5s : 0.3s, [this, useLifeBottle] { _useLifeBottle.finish(useLifeBottle); });
}

// Buffs and curses.

void BattleAnimationViewControll::playBuffAnimation(std::string_view curseType, std::string_view curseStatus,
                                                    Done onComplete)
{
    const auto same = std::ranges::find_if(
        _buffs, [&](const Buff& buff) { return buff.type == curseType && buff.status == curseStatus; });
    if (same != _buffs.end()) return same->waiting.push_back(std::move(onComplete));
    _buffs.push_back({curseType, curseStatus, {std::move(onComplete)}});
    if (_buffs.size() == 1) showNextBuff();
}

void BattleAnimationViewControll::showNextBuff()
{
    const auto& buff = _buffs.front();
    showAnimation();
    sounds().playShowSkillIcon();
    _sprite->y(150);
    _sprite->scale(0.5);
    tween(piece(Bigasset::bigcircle_gold, 330, 330).get(), 0.1s).to(prop::alpha, 1).ease(ease::quintOut);
    const auto [rayA, rayB] = rays();
    tween(rayA, 0.2s).to(prop::rotation, degrees(30)).ease(ease::quintOut);
    tween(rayA, 0.1s).to(prop::scaleX, 2.58).to(prop::scaleY, 2.94).to(prop::alpha, 0.4);
    tween(rayB, 0.2s).to(prop::rotation, degrees(-60)).ease(ease::quartOut);
    tween(rayB, 0.1s).to(prop::scaleX, 3.096).to(prop::scaleY, 3.528).to(prop::alpha, 0.6);
    buildIcon(*_sprite, buff.type);

    const bool up = buff.status == SkillCurseHeroType::CURSE_ME;
    if (up || buff.status == SkillCurseHeroType::CURSE_OPPONENT) {
        up ? sounds().playBuffSound() : sounds().playDeBuffSound();
        const auto arrows = _sprite->addChild(make<Container>());
        for (const double x : {-140.0, 95.0})
            arrows->addChild(make<Image>(up ? Bigasset::buff_up : Bigasset::buff_down))->x(x);
        arrows->scale(2);
        arrows->alpha(0);
        arrows->y(up ? 30 : -110);
        tween(arrows, 0.1s).delay(0.15s).to(prop::y, -40).to(prop::alpha, 1);
    }
    _buffEnds = after(250ms, this, [this] {
        closeAnimate(0.3s, [this] {
            const auto shown = std::move(_buffs.front());
            _buffs.erase(_buffs.begin());
            if (!_buffs.empty()) showNextBuff();
            for (const auto& done : shown.waiting) done();
        });
    });
}

/// The end of a battle waits neither for buffs nor for popups, and needs their place. Who waits for a buff goes on.
void BattleAnimationViewControll::makeRoom()
{
    GameModel::getInstance().signalEnd.dispatch();
    cancelAndClear(_buffEnds);
    stopTweens(_sprite);
    _buffs.clear();
}

void BattleAnimationViewControll::buildIcon(Container& group, std::string_view curseType)
{
    if (curseType == SkillCurseType::ATTACK) {
        for (const double turn : {-45.0, 45.0}) {
            const auto sword = group.addChild(make<Image>(Bigasset::bigsword));
            sword->pivot(41, 230);
            sword->rotation(degrees(turn));
        }
        return;
    }
    const auto& picture = curseType == SkillCurseType::DEFENSE   ? Bigasset::bigshield
                          : curseType == SkillCurseType::HEAL    ? Bigasset::handheal
                          : curseType == SkillCurseType::CURSE   ? Bigasset::handcurse
                          : curseType == SkillCurseType::POISON  ? Bigasset::poisondagger
                          : curseType == SkillCurseType::AGILITY ? Bigasset::boothaste
                                                                 : Ref<Texture>();
    if (!picture) return;
    const auto icon = group.addChild(make<Image>(picture));
    icon->pivot(icon->width() / 2, icon->height() / 2);
    icon->scale(1.2);
    if (curseType == SkillCurseType::POISON) icon->rotation(degrees(45));
    if (curseType == SkillCurseType::AGILITY) icon->x(40);
}
