#include "battle/presentation/GameAnimateViewController.h"

#include "base/Number.h"
#include "base/Timeline.h"
#include "battle/GameAnimateTypeEnum.h"
#include "battle/GameModel.h"
#include "battle/GameTimePossitionEnum.h"
#include "battle/board/PuzzleUtil.h"
#include "battle/combatants/MonstersGroupViewController.h"
#include "battle/combatants/PlayerCard.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/duel/DuelGameAnimateViewController.h"
#include "battle/duel/OpponentHeroViewController.h"
#include "battle/presentation/AnimateImageText.h"
#include "battle/presentation/BattleAnimationViewControll.h"
#include "battle/presentation/BattleConditionManager.h"
#include "battle/presentation/ComboParticle.h"
#include "battle/presentation/PuzzleToCardParticle.h"
#include "battle/presentation/SkillParticle.h"
#include "model/ArdentideText.h"
#include "model/Elements.h"
#include "model/GameInitialData.h"
#include "presentation/Bigasset.h"
#include "presentation/ChargeParticle.h"
#include "presentation/GameAssetManager.h"
#include "presentation/GameSoundManager.h"
#include "presentation/MovieSkeinController.h"
#include "rules/PassiveSkillArchiveController.h"

namespace {
GameModel& battle()
{
    return GameModel::getInstance();
}

/// Where attacks leave a card, and where its number stands.
Point cardPoint(int slot)
{
    return {PuzzleUtil::getCenterXCardOf(slot), 348};
}
Point numberPoint(int slot)
{
    return {PuzzleUtil::getCenterXCardOf(slot), 293};
}
Point onScreen(Point board)
{
    return board + Point{0, GameTimePossitionEnum::INITAL_PUZZLE_Y};
}
}

GameAnimateViewController::GameAnimateViewController()
{
    view->touchable(true);
}

void GameAnimateViewController::destroy()
{
    view->destroy();
    Object::destroy();
}

AnimateImageText& GameAnimateViewController::number(int card, const std::string& element)
{
    auto& text = _numbers[card];
    if (!text) {
        text = make<AnimateImageText>("0", ArdentideUtil::getColorByElement(element), 32);
        if (card != ElementComboData::HEART_INDEX) text->room = GameTimePossitionEnum::CARD_WIDTH;
    }
    view->addChild(text);
    return *text;
}

void GameAnimateViewController::hideNumber(int card)
{
    if (const auto text = _numbers.find(card); text != _numbers.end()) text->second->removeFromParent();
}

void GameAnimateViewController::playOnce(Ref<Movie> movie, Point place, Done onComplete)
{
    if (!movie) return onComplete();
    movie->moveTo(place.x, place.y);
    movie->touchable(false);
    view->addChild(movie);
    make<MovieSkeinController>(movie)->playOnce(this, [onComplete] { onComplete(); });
}

// Matches become numbers.

void GameAnimateViewController::boomAttack(int fromNumber, int toNumber, Point fromPoint, int cardIndex,
                                           const std::string& element, Done onComplete)
{
    const auto power = view->addChild(make<PuzzleToCardParticle>(element));
    const Point from = onScreen(fromPoint);
    power->moveTo(from.x, from.y);
    power->to(cardPoint(cardIndex), {"power that flies to a card", this, [=, this] {
                                         auto& text = number(cardIndex, element);
                                         const Point place = numberPoint(cardIndex);
                                         text.moveTo(place.x, place.y);
                                         text.boom(fromNumber, toNumber, onComplete);
                                     }});
}

void GameAnimateViewController::heartAttack(int fromNumber, int toNumber, Point fromPoint, Point toPoint,
                                            Done onComplete)
{
    const std::string heart(Elements::HEART);
    const auto power = view->addChild(make<PuzzleToCardParticle>(heart));
    const Point from = onScreen(fromPoint);
    power->moveTo(from.x, from.y);
    power->to(toPoint, {"hearts that fly to the player", this, [=, this] {
                            cancelAndClear(_recoveryReturns);
                            battle().playerHeroViewController->hideRCR(true);
                            auto& text = number(ElementComboData::HEART_INDEX, heart);
                            text.moveTo(toPoint.x, toPoint.y);
                            text.boom(fromNumber, toNumber, onComplete);
                        }});
}

void GameAnimateViewController::comboAnimate(Point fromPoint, int combo)
{
    removeHoldCombo();
    const auto text = view->addChild(make<AnimateImageText>(std::to_string(combo) + "#", 0xFFFFFF, 70));
    const double half = text->width() / 2;
    text->moveTo(std::clamp(fromPoint.x, 10 + half, 630 - half), onScreen({0, std::max(75.0, fromPoint.y)}).y);
    text->showAndHoldCombo();
    _holdingComboText = text.get();
}

void GameAnimateViewController::removeHoldCombo()
{
    if (const auto text = std::exchange(_holdingComboText, {})) text->removeHoldCombo();
}

void GameAnimateViewController::countCardCombo(const ElementComboData& combo, Done onComplete)
{
    const bool heart = combo.cardIndex == ElementComboData::HEART_INDEX;
    if (!heart) {
        const auto charge = view->addChild(make<ChargeParticle>(combo.element, 1));
        const Point place = cardPoint(combo.cardIndex);
        charge->moveTo(place.x, place.y);
        charge->show();
    }
    number(combo.cardIndex, combo.element)
        .countCombo(static_cast<int>(combo.baseAttack), combo.combo,
                    {"a number that counts", this, [=, this] {
                         if (heart) {
                             hideNumber(combo.cardIndex);
                             battle().playerHeroViewController->hideRCR(false);
                         }
                         onComplete();
                     }});
}

// Blows.

void GameAnimateViewController::fly(const std::string& element, Point from, Point to, Done onArrival)
{
    const auto flight = view->addChild(make<ComboParticle>(element));
    flight->moveTo(from.x, from.y);
    flight->toCard(to, std::move(onArrival));
}

void GameAnimateViewController::hit(const std::string& element, Point place, int damage)
{
    const auto text = view->addChild(make<AnimateImageText>(ArdentideUtil::addCommaOnText(std::to_string(damage)),
                                                            ArdentideUtil::getColorByElement(element)));
    text->moveTo(place.x, place.y);
    text->bounceOut();
    playOnce(GameAssetManager::getInstance().getAttackByElement(element), place);
}

void GameAnimateViewController::attackToAllEnemy(const std::vector<AttackOpponentData>& blows, Done onComplete)
{
    AllDone all(std::move(onComplete));
    if (blows.empty()) return;
    const int card = blows.front().fromCardIndex;
    number(card, blows.front().myElement).damageOut({"a number that bursts", this, [=, this] { hideNumber(card); }});
    for (const auto& blow : blows)
        // Others may have struck since the target was chosen.
        attackToOneEnemy(blows.size() == 1 && !battle().isDuel() ? battle().monsters()->attackEachMonster(blow) : blow,
                         all.one("a blow that flies"));
}

void GameAnimateViewController::attackToOneEnemy(AttackOpponentData blow, Done onComplete)
{
    const int card = blow.fromCardIndex;
    if (!blow.opponentHeroViewController) return onComplete();
    GameSoundManager::getInstance().playSoundByElement(blow.myElement);
    const Point target = blow.opponentHeroViewController->getPositionForParticleToAttack();
    fly(blow.myElement, cardPoint(card), target, {"a blow that lands", this, [=, this]() mutable {
                                                      battle().isDuel() ? landOnOpponent(blow) : landOnMonster(blow);
                                                      hit(blow.myElement, target, blow.attack);
                                                      blow.opponentHeroViewController->updateHPStatus();
                                                      onComplete();
                                                  }});
}

void GameAnimateViewController::landOnMonster(AttackOpponentData& blow)
{
    auto& monster = static_cast<MonsterHeroViewController&>(*blow.opponentHeroViewController);
    if (monster.monsterIsGuarded() && battle().battleConditionManager) battle().battleConditionManager->signalActive();
    monster.attack(blow);
    GameInitialData::most_attack = std::max(GameInitialData::most_attack, blow.attack);
}

void GameAnimateViewController::landOnOpponent(AttackOpponentData& blow)
{
    auto& player = *battle().playerHeroViewController.get();
    auto& opponent = *blow.opponentHeroViewController;
    const auto hit = opponent.attack(blow);
    player.attackNoDeffence(hit.reflected);
    battle().duelGameAnimateViewController->mirrorAttackFromOpponent();
    battle().duelAllPackageData.attackDuelOpponentDatas.push_back({blow.fromCardIndex, blow.myElement, blow.attack,
                                                                   toInt(hit.reflected), toInt(opponent.hp()),
                                                                   toInt(player.hp())});
}

void GameAnimateViewController::mirrorAttackFromPlayerToOpponent(int power)
{
    auto& troop = *battle().playerHeroViewController.get();
    const Point target = battle().opponent().getPositionForParticleToAttack();
    for (const auto& passive : troop.passiveSkillController().passiveCard) {
        if (passive.passiveType != PassiveTypeEnum::REFLEX) continue;
        const auto element = GameInitialData::battleDeck.cards[passive.cardIndex]->cardData()->element;
        troop.cards[passive.cardIndex]->jump();
        GameSoundManager::getInstance().playSoundByElement(element);
        fly(element, cardPoint(passive.cardIndex), target, {"a mirrored blow that lands", this, [=, this] {
                                                                hit(element, target, power);
                                                                battle().opponent().updateHPStatus();
                                                            }});
    }
}

void GameAnimateViewController::attackToEnemyWithActive(const AttackOpponentData& blow, Done onComplete,
                                                        bool isShowParticle)
{
    hideNumber(blow.fromCardIndex);
    const Point from = cardPoint(blow.fromCardIndex);
    const Point target = blow.opponentHeroViewController->getPositionForParticleToAttack();
    const auto flight = view->addChild(make<ComboParticle>(blow.myElement));
    flight->moveTo(from.x, from.y);
    flight->visible(isShowParticle);
    flight->toWithActive(target, {"a skill's blow that lands", this, [=, this] {
                                      hit(blow.myElement, target, blow.attack);
                                      blow.opponentHeroViewController->updateHPStatus(onComplete);
                                      battle().playerHeroViewController->updateHPStatus();
                                  }});
}

void GameAnimateViewController::monsterAttackToPlayer(std::vector<AttackOpponentData> blows, Object* owner,
                                                      OnEach onEach, Done onComplete)
{
    const Callback<AttackOpponentData&> each(owner, std::move(onEach));
    launch(std::make_shared<std::vector<AttackOpponentData>>(std::move(blows)), 0,
           std::make_shared<OnEach>([each](AttackOpponentData& blow) { each(blow); }), std::move(onComplete));
}

void GameAnimateViewController::launch(std::shared_ptr<std::vector<AttackOpponentData>> blows, std::size_t next,
                                       std::shared_ptr<OnEach> onEach, Done onComplete)
{
    if (next == blows->size() || (next > 0 && battle().playerHeroViewController->isDeath())) return onComplete();
    const auto& blow = (*blows)[next];
    _struck = true;
    GameSoundManager::getInstance().playSoundByElement(blow.myElement);
    fly(blow.myElement, blow.fromHeroViewController->getPositionForParticleToAttack(),
        blow.opponentHeroViewController->getPositionForParticleToAttack(),
        {"a monster's blow that lands", this, [=, this] {
             (*onEach)((*blows)[next]);
             launch(blows, next + 1, onEach, onComplete);
         }});
}

void GameAnimateViewController::playPlayerAttackText(int attack, const std::string& element, Point point)
{
    if (!std::exchange(_struck, false)) return;
    const auto text = view->addChild(make<AnimateImageText>("0", ArdentideUtil::getColorByElement(element)));
    text->moveTo(point.x, point.y);
    text->playerTextAttacked(0, -attack);
    constexpr double line = 50; // the new number comes twice as large
    std::erase_if(_losses, [](const auto& loss) { return !loss; });
    for (const auto& earlier : _losses) tween(earlier.get(), 0.1s).to(prop::y, earlier->y() - line); // make room
    _losses.emplace_back(text.get());
    auto* const troop = battle().playerHeroViewController.get();
    troop->hideRCR(true);
    cancel(_recoveryReturns);
    _recoveryReturns = after(0.7s, troop, [troop] { troop->hideRCR(false); });
}

void GameAnimateViewController::mirrorAttackFromPlayer(int power, const AttackOpponentData& attackerBlow,
                                                       Done onComplete)
{
    AllDone all(std::move(onComplete));
    const auto attacker = attackerBlow.fromHeroViewController;
    auto& troop = *battle().playerHeroViewController.get();
    for (const auto& passive : troop.passiveSkillController().passiveCard) {
        if (passive.passiveType != PassiveTypeEnum::REFLEX) continue;
        const auto element = GameInitialData::battleDeck.cards[passive.cardIndex]->cardData()->element;
        troop.cards[passive.cardIndex]->jump();
        GameSoundManager::getInstance().playSoundByElement(element);
        const Point target = attacker->getPositionForParticleToAttack();
        const Done done = all.one("a blow that comes back");
        fly(element, cardPoint(passive.cardIndex), target, {"a mirrored blow that lands", this, [=, this] {
                                                                hit(element, target, power);
                                                                attacker->attackNoDeffence(power);
                                                                attacker->updateHPStatus(done);
                                                            }});
    }
}

// Moments.

void GameAnimateViewController::ShowMonsterSkill(const std::string& name, Done callBack)
{
    const auto banner = view->addChild(make<Container>());
    banner->touchable(false);
    banner->addChild(make<Image>(Bigasset::bar_red_long))->moveTo(40, 40);
    const auto text = banner->addChild(make<TextField>(510, 40, name, "Kozuka", 22, 0xFFFFFF));
    text->moveTo(64, 38);
    text->autoScale(true);
    banner->y(-20);
    banner->alpha(0);
    const auto moves = timeline(banner);
    moves->append(banner, 0.3s).to(prop::y, 0).to(prop::alpha, 1);
    moves->pause(1s);
    moves->append(banner, 0.3s).to(prop::y, -20).to(prop::alpha, 0);
    moves->then(this, [banner = banner.get(), callBack] {
        banner->destroy();
        callBack();
    });
}

void GameAnimateViewController::showPassiveEffect(const std::vector<PassiveCard>& passiveCards, Done onComplete)
{
    if (passiveCards.empty()) return onComplete();
    const auto& first = passiveCards.front();
    const auto& kind = first.passiveSkill->base();
    battle().playerHeroViewController->cards[first.cardIndex]->jump();
    battle().battleAnimationViewController->playBuffAnimation(
        kind.skillCurseType, kind.skillCurseHeroType,
        {"the sign of a passive skill", this,
         [=, this, rest = std::vector(passiveCards.begin() + 1, passiveCards.end())] {
             showPassiveEffect(rest, onComplete);
         }});
}

void GameAnimateViewController::useBuffSkill(std::string_view curseType, std::string_view curseStatus)
{
    battle().battleAnimationViewController->playBuffAnimation(curseType, curseStatus, {});
}

void GameAnimateViewController::levelClear(Done onComplete)
{
    battle().battleAnimationViewController->playWinAnimation(GameAnimateTypeEnum::QUEST_CLEAR, std::move(onComplete));
}

void GameAnimateViewController::gameOver(std::string_view type, Callback<bool> useLifeBottle)
{
    battle().battleAnimationViewController->playLoseAnimation(type, std::move(useLifeBottle));
}

void GameAnimateViewController::bossBattle(Done onComplete)
{
    playOnce(GameAssetManager::getInstance().getBossBattleMovie(), {}, std::move(onComplete));
}

void GameAnimateViewController::coinDrop(double x, double y, Done callback)
{
    GameSoundManager::getInstance().playMoney();
    playOnce(GameAssetManager::getInstance().getCoinMovie(), {x, y}, std::move(callback));
}

void GameAnimateViewController::showAttackAllEffect(const std::string& element, Point point)
{
    playOnce(GameAssetManager::getInstance().getSkillAttackAllByElement(element), point);
}

void GameAnimateViewController::showHealEffect(Point point)
{
    GameSoundManager::getInstance().playHealSound();
    playOnce(GameAssetManager::getInstance().getAttackByElement(Elements::HEART), point);
}

void GameAnimateViewController::monserShowHealEffect(Point point)
{
    GameSoundManager::getInstance().playHealSound();
    playOnce(GameAssetManager::getInstance().getMonsterEffectByElement(Elements::HEART), point);
}

void GameAnimateViewController::showLostLifeEffect(Point point)
{
    GameSoundManager::getInstance().playLostlifeSound();
    playOnce(GameAssetManager::getInstance().getLostlifeMovie(), point);
}

void GameAnimateViewController::showReviveEffect(Point point)
{
    const auto glow = view->addChild(make<SkillParticle>(2));
    glow->moveTo(point.x, point.y);
    glow->emitter.maxParticles = 50;
    glow->emitter.endColour = {{{0.94, 0.66}, {0.87, 0.43}, {0.82, 0.66}, {0, 0}}};
    glow->showLostlife();
}
