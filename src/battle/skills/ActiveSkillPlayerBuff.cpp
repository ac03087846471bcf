#include "battle/skills/ActiveSkillPlayerBuff.h"

#include "base/Number.h"
#include "base/Timeline.h"
#include "battle/GameModel.h"
#include "battle/GameTimePossitionEnum.h"
#include "battle/board/PuzzleViewController.h"
#include "battle/combatants/MonsterStageController.h"
#include "battle/combatants/MonstersGroupViewController.h"
#include "battle/combatants/PlayerCard.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/duel/DuelGameViewController.h"
#include "battle/presentation/SkillScreenEffectManager.h"
#include "battle/screen/ActiveSkillPopup.h"
#include "battle/screen/MessagePopup.h"
#include "battle/skills/ActiveSkillPlayerArchiveController.h"
#include "model/ActiveSkillType.h"
#include "model/Elements.h"
#include "model/WordDataManager.h"
#include "rules/PassiveSkillArchiveController.h"

using namespace ActiveSkillType;

namespace {
GameModel& battle()
{
    return GameModel::getInstance();
}

/// The player's buffs; every card's archive is this one.
ActiveSkillPlayerArchiveController& ownBuffs()
{
    return battle().playerHeroViewController->buffs();
}

bool anyEnemy(bool (BuffSlots::*has)() const)
{
    return std::ranges::any_of(battle().enemyGroupViewController->heroes(),
                               [has](const auto& hero) { return (hero->activeSkillController()->slots.*has)(); });
}
}

ActiveSkillPlayerBuff::ActiveSkillPlayerBuff(IHeroViewController* owner, ActiveSkillMonsterArchiveController* archive,
                                             const PassiveSkillArchiveController& passives, bool isCopyCard) :
    ActiveSkillMonsterBuff(owner, archive),
    isCopyCard(isCopyCard), _passives(passives)
{
}

ActiveSkillPlayerBuff* ActiveSkillPlayerBuff::initWithCardIndex(int slot, UserCard* card)
{
    const auto& data = *card->cardData();
    cardIndex = slot;
    userCard = card;
    element = data.element;
    activeSkill = data.activeSkill;
    activeSkillRound = activeSkill ? std::max(1, card->skillRound() - toInt(_passives.getDecreaseActiveRound())) : 0;
    activeSkillExtra = data.activeSkillExtra();
    resetTurn();
    return this;
}

Ref<ActiveSkillPlayerBuff> ActiveSkillPlayerBuff::copyOf(const SkillCountdown& skill) const
{
    const auto copy =
        make<ActiveSkillPlayerBuff>(heroOwnerViewController.get(), activeSkillOwnerController.get(), _passives, true);
    copy->cardIndex = cardIndex;
    copy->userCard = userCard;
    copy->playerCard = playerCard;
    copy->element = skill.element;
    copy->activeSkill = skill.activeSkill;
    copy->activeSkillRound = skill.activeSkillRound;
    return copy;
}

Ref<ActiveSkillPlayerBuff> ActiveSkillPlayerBuff::cloneMeUserData() const
{
    const auto clone = copyOf(*this);
    clone->aliveActiveRound = aliveActiveRound;
    return clone;
}

bool ActiveSkillPlayerBuff::isRequireAimMonster() const
{
    const int type = skillType();
    return type == LOSTLIFE_XPERCENT_SINGLE || type == ATTACK_XDAMAGE_SINGLE || type == ATTACK_XPERCENT_SINGLE;
}

bool ActiveSkillPlayerBuff::attacksAll() const
{
    return skillType() == ATTACK_XPERCENT_ALL || skillType() == ATTACK_XDAMAGE_ALL;
}

bool ActiveSkillPlayerBuff::strikes() const
{
    switch (skillType()) {
    case ATTACK_XPERCENT_ALL:
    case ATTACK_XDAMAGE_ALL:
    case ATTACK_XPERCENT_SINGLE:
    case ATTACK_XDAMAGE_SINGLE:
    case LOSTLIFE_XPERCENT_ALL:
    case LOSTLIFE_XPERCENT_SINGLE: return true;
    default: return false;
    }
}

bool ActiveSkillPlayerBuff::copiesSkill() const
{
    return skillType() == COPY_SKILL_SELF || skillType() == COPY_SKILL_OTHER;
}

// Charging. A card that is ready stands out and shows an R. Its countdown is full again and begins after its use.

void ActiveSkillPlayerBuff::decreaseTurnCountDown()
{
    if (_isReadyToUse || !activeSkill || activeSkillRound == 0) return;
    ActiveSkillMonsterBuff::decreaseTurnCountDown();
    checkActivate();
}

void ActiveSkillPlayerBuff::checkActivate()
{
    using namespace GameTimePossitionEnum;
    if (!playerCard || activeSkillRound == 0) return;
    stopTweens(playerCard.get());
    if (remainTurn() > 0 || isCopyCard) {
        playerCard->y(INITAL_CARD_Y);
        return isReadyToUse(false);
    }
    tween(playerCard.get(), 0.5s).to(prop::cardY, ACTIVATE_CARD_Y).ease(ease::elasticOut);
    resetTurn();
    isReadyToUse(true);
}

void ActiveSkillPlayerBuff::instantTurn()
{
    if (!activeSkill || skillType() == INSTANT_ACTIVEROUND) return;
    remainTurn(0);
    checkActivate();
}

void ActiveSkillPlayerBuff::checkExtraSkill(int combo)
{
    if (activeSkillExtra == 0 || combo < activeSkillExtra || _isReadyToUse) return;
    remainTurn(0);
    checkActivate();
}

// From the tap to the effect.

bool ActiveSkillPlayerBuff::checkCanUseSkill() const
{
    const auto& words = WordDataManager::WordCode;
    const auto refuse = [](const std::string& message) {
        MessagePopup::show(message);
        return false;
    };
    const auto& slots = ownBuffs().slots;
    if (!activeSkill || !(_isReadyToUse || isCopyCard) || slots.hasMuteSkill() || isTooLate()) return false;
    if (battle().duelAllPackageData.activeSkillDuelPackageDatas.size() == AllDuelPackageData::MOST_SKILLS) return false;
    if (!battle().isDuel() && isRequireAimMonster() && !battle().monsters()->monsterStageController().aimMonster())
        return refuse(words.aimmonsterfirst);

    const bool runsAlready = [&] {
        switch (skillType()) {
        case BUFF_ATTACK_XPERCENT_ALL_7ROUNDS:
        case BUFF_ATTACK_XPERCENT_ALL_10ROUNDS: return slots.hasSkill(activeSkill);
        case DEBUFF_ATTACK_25PERCENT_ALLXGREEN_XROUND:
        case DEBUFF_ATTACK_50PERCENT_ALLXGREEN_XROUND:
        case DEBUFF_ATTACK_100PERCENT_ALLXGREEN_XROUND: return slots.hasBuffProtectPercent();
        case CURSE_ZERORCR_XROUND: return anyEnemy(&BuffSlots::hasCurseZeroRCR);
        case CURSE_STOP_XROUND: return anyEnemy(&BuffSlots::hasCurseStopRound);
        case HEAL_9ROUND_XPOWER: return slots.getHealFor9Turn() != 0;
        case FULLHP_XROUND: return slots.hasHealFullHP();
        case DOUBLE_RCR_XROUND: return slots.hasDoubleRCR();
        case ADD_XCOMBO: return slots.getAddCombo() != 0;
        case COPY_SKILL_SELF:
        case COPY_SKILL_OTHER: return isCopyCard;
        default: return false;
        }
    }();
    if (runsAlready) return refuse(words.activecanntstack);
    if (skillType() == INSTANT_ACTIVEROUND && isCopyCard) return refuse(words.cantcopyskill);
    return true;
}

void ActiveSkillPlayerBuff::clickActiveSkill(bool isConfirm)
{
    if (!checkCanUseSkill()) return;
    if (!isConfirm) return showSplash();
    ownBuffs().ask(
        make<ActiveSkillPopup>(*activeSkill, userCard->cardDataID(), Callback<>(this, [this] { showSplash(); })));
}

void ActiveSkillPlayerBuff::showSplash()
{
    if (isTooLate()) return; // a finger was still on the button
    if (copiesSkill() || !battle().skillScreenEffectManager) return useActiveSkill();
    // A copy has no other holder until it has worked.
    battle().skillScreenEffectManager->ShowSkillEffect(
        {"the splash of a skill", heroOwnerViewController.get(), [self = Ref(this)] { self->useActiveSkill(); }},
        cardIndex);
}

bool ActiveSkillPlayerBuff::isTooLate() const
{
    return battle().isDuel() && !battle().duelGameViewController->isPlayersTurn();
}

void ActiveSkillPlayerBuff::useActiveSkill()
{
    using namespace GameTimePossitionEnum;
    if (ownBuffs().slots.hasMuteSkill()) return;
    if (battle().isDuel() && skillType() == CURSE_STOP_XROUND)
        return MessagePopup::show(WordDataManager::WordCode.cantuseskillinduel);
    if (skillType() == JEWEL_FREEZE_XSEC && isTooLate()) return; // no time is left to move gems in
    work();
    if (copiesSkill()) return; // the copy spends this card, once it works
    battle().playerHeroViewController->activeSkillBuffs[cardIndex]->isReadyToUse(false);
    if (auto* const card = playerCard.get()) {
        stopTweens(card);
        const auto hop = timeline(card);
        hop->append(card, 0.1s).to(prop::cardY, card->y() - 20).ease(ease::sineOut);
        hop->append(card, 0.1s).to(prop::cardY, INITAL_CARD_Y).ease(ease::sineIn);
    }
    checkAlive();
    battle().playerHeroViewController->updateTurn();
    if (!strikes()) battle().stampUsingActiveSkillData(*this, activeSkill->power());
    battle().saveState();
}

void ActiveSkillPlayerBuff::last(int rounds)
{
    aliveActiveRound = rounds;
    ownBuffs().addBuffActive(this);
}

void ActiveSkillPlayerBuff::curseEnemies(int rounds)
{
    aliveActiveRound = rounds;
    for (const auto& enemy : battle().enemyGroupViewController->heroes()) {
        enemy->activeSkillController()->addBuffActive(cloneMeUserData().get());
        ownBuffs().addActiveSkillEffect(*this);
    }
    aliveActiveRound = -1;
}

void ActiveSkillPlayerBuff::work()
{
    using namespace Elements;
    auto& player = *battle().playerHeroViewController.get();
    auto& buffs = ownBuffs();
    const int power = activeSkill->power();
    const auto change = [&buffs](std::string_view from, std::string_view to) { buffs.changeElment(from, to); };
    const auto sign = [&] { buffs.addActiveSkillEffect(*this); };

    if (const int rounds = roundsOf(*activeSkill)) {
        last(rounds);
        return player.updateRCR();
    }
    switch (skillType()) {
    case ATTACK_XPERCENT_ALL:
    case ATTACK_XDAMAGE_ALL:
    case ATTACK_XPERCENT_SINGLE:
    case ATTACK_XDAMAGE_SINGLE: return buffs.attackEnemy(*this);
    case LOSTLIFE_XPERCENT_ALL:
    case LOSTLIFE_XPERCENT_SINGLE: return buffs.lostLifeEnemy(*this);

    case HEAL_XHP: buffs.healHP(power); return sign();
    case HEAL_CURSE:
        buffs.healCurse();
        sign();
        return player.updateRCR();

    case DISPEL_ATTACK: buffs.dispelOffensive(); return sign();
    case DISPEL_DEFENSE: buffs.dispelDefence(); return sign();
    case DISPEL_ALL: return buffs.dispelAll();
    case CURSE_ZERORCR_XROUND:
    case CURSE_STOP_XROUND: return curseEnemies(power);
    case DEBUFF_MUTE_SKILL: return curseEnemies(EVERY_ROUND);
    case DEBUFF_MUTE_SKILL_ALL: curseEnemies(EVERY_ROUND); return last(EVERY_ROUND);
    case INCREASE_ACTIVE_XROUND: buffs.delayEnemies(power); return sign();
    case INCREASE_ACTIVE_FULLROUND: buffs.delayEnemies(EVERY_ROUND); return sign();

    case JEWEL_CHANGE_FIRE_TO_HEART: return change(FIRE, HEART);
    case JEWEL_CHANGE_FIRE_TO_LIGHT: return change(FIRE, LIGHT);
    case JEWEL_CHANGE_WATER_TO_HEART: return change(WATER, HEART);
    case JEWEL_CHANGE_WATER_TO_DARK: return change(WATER, DARK);
    case JEWEL_CHANGE_LIGHT_TO_HEART: return change(LIGHT, HEART);
    case JEWEL_CHANGE_LIGHT_TO_DARK: return change(LIGHT, DARK);
    case JEWEL_CHANGE_DARK_TO_LIGHT: return change(DARK, LIGHT);
    case JEWEL_CHANGE_MOST_TO_LIGHT: return change(PuzzleViewController::MOST_ELEMENT, LIGHT);
    case JEWEL_CHANGE_MOST_TO_HEART: return change(PuzzleViewController::MOST_ELEMENT, HEART);
    case JEWEL_FREEZE_XSEC: return buffs.freeMove(Seconds(power));

    case DECREASE_ACTIVE_XROUND: buffs.decreaseActiveRoundBy(*this, power); return sign();
    case DECREASE_ACTIVE_HALFROUND: buffs.decreaseActiveRoundByHalf(*this); return sign();
    case INSTANT_ACTIVEROUND: buffs.instantTurn(*this); return sign();
    case COPY_SKILL_SELF: return buffs.copySkillFromMyCard(*this);
    case COPY_SKILL_OTHER: return buffs.copySkillFromEnemyCard(*this);
    }
}
