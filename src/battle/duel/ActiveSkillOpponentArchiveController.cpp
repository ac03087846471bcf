#include "battle/duel/ActiveSkillOpponentArchiveController.h"

#include "battle/GameModel.h"
#include "battle/combatants/BuffController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/duel/DuelGameAnimateViewController.h"
#include "battle/duel/OpponentHeroViewController.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/skills/ActiveSkillPlayerArchiveController.h"
#include "model/ActiveSkillType.h"
#include "model/GameMetaData.h"

using namespace ActiveSkillType;

ActiveSkillOpponentArchiveController::ActiveSkillOpponentArchiveController(OpponentHeroViewController* hero) :
    ActiveSkillMonsterArchiveController(hero), _hero(*hero)
{
}

void ActiveSkillOpponentArchiveController::addBuffActive(ActiveSkillMonsterBuff* buff)
{
    if (slots.hasRoomFor(buff->skillType()))
        _hero.buffController().addActiveSkill(*buff->activeSkill, buff->aliveActiveRound);
    ActiveSkillMonsterArchiveController::addBuffActive(buff);
}

void ActiveSkillOpponentArchiveController::removeBuffActive(ActiveSkillMonsterBuff* buff)
{
    _hero.buffController().removeActiveSkill(*buff->activeSkill);
    ActiveSkillMonsterArchiveController::removeBuffActive(buff);
}

Ref<ActiveSkillPlayerBuff> ActiveSkillOpponentArchiveController::usedSkill(const ActiveSkillDuelPackageData& use) const
{
    const auto& own = _hero.activeSkillBuffs.at(use.fromCardIndex);
    if (!own) return nullptr;
    const auto skill = own->copyOf(*own);
    skill->activeSkill = GameMetaData::getActiveSkillByID(use.activeSkillID);
    return skill->activeSkill ? skill : nullptr;
}

void ActiveSkillOpponentArchiveController::last(ActiveSkillPlayerBuff& skill, int rounds,
                                                ActiveSkillMonsterArchiveController& on)
{
    skill.aliveActiveRound = rounds;
    on.addBuffActive(&skill);
}

void ActiveSkillOpponentArchiveController::attackFromOpponentToPlayer(const ActiveSkillPlayerBuff& skill,
                                                                      const ActiveSkillDuelPackageData& use)
{
    // The turn doesn't wait for the blow to land, and may have changed both lives again by then.
    auto& battle = GameModel::getInstance();
    battle.playerHeroViewController->hp(use.opponentHP);
    _hero.hp(use.playerHP);
    if (skill.attacksAll()) battle.gameAnimateViewController->showAttackAllEffect(skill.element, {320, 250});
    battle.duelGameAnimateViewController->opponentAttackToPlayer(
        {use.fromCardIndex, skill.element, use.power, 0, use.opponentHP, use.playerHP},
        {"a replayed skill's blow", this,
         [this] {
             GameModel::getInstance().playerHeroViewController->updateHPStatus();
             _hero.updateHPStatus();
         }},
        !skill.attacksAll());
}

void ActiveSkillOpponentArchiveController::replay(const ActiveSkillDuelPackageData& use)
{
    const auto skill = usedSkill(use);
    if (!skill) return;
    auto& battle = GameModel::getInstance();
    auto& player = *battle.playerHeroViewController.get();
    auto& animate = *battle.gameAnimateViewController.get();
    const int power = skill->activeSkill->power();
    const auto sign = [&] { addActiveSkillEffect(*skill); };

    if (const int rounds = roundsOf(*skill->activeSkill)) return last(*skill, rounds, *this);
    switch (skill->skillType()) {
    case ATTACK_XPERCENT_ALL:
    case ATTACK_XDAMAGE_ALL:
    case ATTACK_XPERCENT_SINGLE:
    case ATTACK_XDAMAGE_SINGLE: return attackFromOpponentToPlayer(*skill, use);
    case LOSTLIFE_XPERCENT_ALL:
    case LOSTLIFE_XPERCENT_SINGLE:
        animate.showLostLifeEffect(player.getPositionForParticleToAttack());
        player.hp(use.opponentHP);
        player.updateHPStatus();
        return sign();
    case HEAL_XHP:
        animate.showHealEffect(_hero.getPositionForParticleToAttack());
        _hero.hp(use.playerHP);
        _hero.updateHPStatus();
        return sign();

    case DISPEL_ATTACK: player.buffs().dispelOffensiveBuffMe(); return sign();
    case DISPEL_DEFENSE: player.buffs().dispelDefenceBuffMe(); return sign();
    case DISPEL_ALL: return player.buffs().dispelAllBuffMe();
    case CURSE_ZERORCR_XROUND: last(*skill, power, player.buffs()); return player.updateRCR();
    case HEAL_CURSE: healCurse(); return sign();
    case DEBUFF_MUTE_SKILL: return last(*skill, EVERY_ROUND, player.buffs());
    case DEBUFF_MUTE_SKILL_ALL:
        last(*skill, EVERY_ROUND, player.buffs());
        return last(*skill->cloneMeUserData(), EVERY_ROUND, *this);
    case INCREASE_ACTIVE_XROUND: increazeActiveSkillEnemy(power); return sign();
    case INCREASE_ACTIVE_FULLROUND:
        for (const auto& card : player.activeSkillBuffs)
            if (card) card->checkActivate(); // one that is ready stands at its full countdown, and begins it
        increazeActiveSkillEnemy(EVERY_ROUND);
        return sign();

    // The other device tells how far its cards are charged.
    case DECREASE_ACTIVE_XROUND:
    case DECREASE_ACTIVE_HALFROUND:
    case INSTANT_ACTIVEROUND: return sign();
    }
}
