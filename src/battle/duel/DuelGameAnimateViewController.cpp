#include "battle/duel/DuelGameAnimateViewController.h"

#include "base/Text.h"
#include "battle/GameModel.h"
#include "battle/GameTimePossitionEnum.h"
#include "battle/board/PuzzleUtil.h"
#include "battle/combatants/PlayerCard.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/duel/OpponentHeroViewController.h"
#include "battle/presentation/AnimateImageText.h"
#include "battle/presentation/ComboParticle.h"
#include "model/ArdentideText.h"
#include "model/Elements.h"
#include "model/GameDualData.h"
#include "presentation/ChargeParticle.h"
#include "presentation/GameAssetManager.h"
#include "presentation/GameSoundManager.h"
#include "presentation/MovieSkeinController.h"
#include "rules/PassiveSkillArchiveController.h"

namespace {
constexpr double centerCardParticleY = 129;

Point playerPoint()
{
    return GameModel::getInstance().playerHeroViewController->getPositionForParticleToAttack();
}
}

DuelGameAnimateViewController::DuelGameAnimateViewController() = default;
DuelGameAnimateViewController::~DuelGameAnimateViewController() = default;

AnimateImageText& DuelGameAnimateViewController::number(int card, const std::string& element)
{
    auto& text = dictTextImage[card];
    if (!text) text = make<AnimateImageText>("0", ArdentideUtil::getColorByElement(element), 32);
    view->addChild(text);
    return *text;
}

void DuelGameAnimateViewController::hideNumber(int card)
{
    if (const auto text = dictTextImage.find(card); text != dictTextImage.end()) text->second->removeFromParent();
}

void DuelGameAnimateViewController::countCardCombo(const ElementComboData& combo, Done onComplete)
{
    const bool heart = combo.element == Elements::HEART;
    const Point place = heart ? Point{200, 50} : Point{PuzzleUtil::getCenterXCardOf(combo.cardIndex), 89};
    if (!heart) {
        const auto charge = view->addChild(make<ChargeParticle>(combo.element, 1));
        charge->moveTo(place.x, centerCardParticleY);
        charge->show();
    }
    auto& text = number(combo.cardIndex, combo.element);
    text.moveTo(place.x, place.y);
    if (heart)
        GameModel::getInstance().opponent().hideRCR(true);
    else
        text.room = GameTimePossitionEnum::CARD_WIDTH;
    text.countCombo(static_cast<int>(combo.baseAttack), combo.combo,
                    {"the opponent's number that counts", this, [this, heart, card = combo.cardIndex, onComplete] {
                         if (heart) {
                             hideNumber(card);
                             GameModel::getInstance().opponent().hideRCR(false);
                         }
                         onComplete();
                     }});
}

void DuelGameAnimateViewController::opponentAttackToPlayer(const AttackDuelOpponentPackageData& blow, Done onComplete,
                                                           bool isShowParticle)
{
    hideNumber(blow.fromCardIndex);
    GameSoundManager::getInstance().playSoundByElement(blow.myElement);
    const auto flight = view->addChild(make<ComboParticle>(blow.myElement));
    flight->moveTo(PuzzleUtil::getCenterXCardOf(blow.fromCardIndex), 139);
    flight->visible(isShowParticle);
    const Point target = playerPoint();
    flight->toCard(target,
                   {"the opponent's blow that lands", this, [this, blow, target, onComplete] {
                        const auto text = view->addChild(
                            make<AnimateImageText>(str(blow.attack), ArdentideUtil::getColorByElement(blow.myElement)));
                        text->moveTo(target.x, target.y);
                        text->bounceOut();
                        if (const auto burst = GameAssetManager::getInstance().getAttackByElement(blow.myElement)) {
                            burst->moveTo(target.x, target.y);
                            burst->touchable(false);
                            view->addChild(burst);
                            make<MovieSkeinController>(burst)->playOnce();
                        }
                        onComplete();
                    }});
}

void DuelGameAnimateViewController::mirrorAttackFromOpponent()
{
    auto& opponent = GameModel::getInstance().opponent();
    for (const auto& passive : opponent.passiveSkillController().passiveCard) {
        if (passive.passiveType != PassiveTypeEnum::REFLEX) continue;
        const auto& element = GameDualData::opponentBattleDeck.cards[passive.cardIndex]->cardData()->element;
        opponent.cards[passive.cardIndex]->fall();
        GameSoundManager::getInstance().playSoundByElement(element);
        const auto flight = view->addChild(make<ComboParticle>(element));
        flight->moveTo(PuzzleUtil::getCenterXCardOf(passive.cardIndex), centerCardParticleY);
        flight->toCard(playerPoint(), {"a blow that comes back from the opponent", this,
                                       [] { GameModel::getInstance().playerHeroViewController->updateHPStatus(); }});
    }
}

void DuelGameAnimateViewController::destroy()
{
    view->destroy();
    Object::destroy();
}
