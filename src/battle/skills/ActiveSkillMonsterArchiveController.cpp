#include "battle/skills/ActiveSkillMonsterArchiveController.h"

#include "battle/GameModel.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/skills/ActiveSkillPlayerBuff.h"
#include "model/ActiveSkillType.h"
#include "presentation/GameSoundManager.h"

using namespace ActiveSkillType;

bool ActiveSkillMonsterArchiveController::mutes(const ActiveSkillMonsterBuff& buff)
{
    return buff.skillType() == DEBUFF_MUTE_SKILL || buff.skillType() == DEBUFF_MUTE_SKILL_ALL;
}

void ActiveSkillMonsterArchiveController::addBuffActive(ActiveSkillMonsterBuff* buff)
{
    if (mutes(*buff)) owner->isMute(true);
    addBuffToArchive(buff);
    owner->updateStatusIcon();
}

void ActiveSkillMonsterArchiveController::addBuffToArchive(ActiveSkillMonsterBuff* buff)
{
    slots.add(buff);
    buff->addParentActiveSkillController(this);
    checkBuffAlive();
}

void ActiveSkillMonsterArchiveController::removeBuffActive(ActiveSkillMonsterBuff* buff)
{
    slots.remove(buff);
    if (!owner) return;
    if (mutes(*buff)) owner->isMute(false);
    owner->updateStatusIcon();
}

std::vector<Ref<ActiveSkillMonsterBuff>> ActiveSkillMonsterArchiveController::allBuffs() const
{
    std::vector<Ref<ActiveSkillMonsterBuff>> buffs;
    for (const auto& buff : slots.all()) buffs.push_back(static_cast<ActiveSkillMonsterBuff*>(buff.get()));
    return buffs;
}

void ActiveSkillMonsterArchiveController::checkBuffAlive()
{
    for (const auto& buff : allBuffs()) buff->checkAlive();
}

void ActiveSkillMonsterArchiveController::decreaseTurnAliveToBuffs()
{
    for (const auto& buff : allBuffs()) buff->decreaseTurnAlive();
}

void ActiveSkillMonsterArchiveController::dispel(bool (*kind)(int skillType))
{
    for (const auto& buff : allBuffs())
        if (kind(buff->skillType())) buff->removeParentActiveSkillController();
}

void ActiveSkillMonsterArchiveController::dispelOffensiveBuffMe()
{
    dispel(raisesAttack);
}

void ActiveSkillMonsterArchiveController::dispelDefenceBuffMe()
{
    dispel(protects);
}

void ActiveSkillMonsterArchiveController::dispelAllBuffMe()
{
    dispelOffensiveBuffMe();
    dispelDefenceBuffMe();
}

void ActiveSkillMonsterArchiveController::healCurse()
{
    for (const auto& buff : allBuffs())
        if (buff->skillType() == CURSE_ZERORCR_XROUND || buff->skillType() == CURSE_STOP_XROUND)
            buff->removeParentActiveSkillController();
}

void ActiveSkillMonsterArchiveController::attackPlayer(ActiveSkillMonsterBuff& skill,
                                                       std::function<void(const AttackOpponentData*)> onComplete)
{
    auto& battle = GameModel::getInstance();
    GameSoundManager::getInstance().playSoundByElement(skill.element);
    battle.gameAnimateViewController->monsterAttackToPlayer(
        {battle.playerHeroViewController->attackByActive(skill)}, this,
        [onComplete = std::move(onComplete)](AttackOpponentData& blow) { onComplete(&blow); }, {});
}

void ActiveSkillMonsterArchiveController::healHP(double value, Done onComplete)
{
    GameModel::getInstance().gameAnimateViewController->monserShowHealEffect(owner->getPositionForParticleToAttack());
    owner->heal(value);
    owner->updateHPStatus(std::move(onComplete));
}

void ActiveSkillMonsterArchiveController::increazeActiveSkillEnemy(int rounds)
{
    auto& player = *GameModel::getInstance().playerHeroViewController.get();
    for (const auto& card : player.activeSkillBuffs)
        if (card && !card->isReadyToUse()) card->remainTurn(card->remainTurn() + rounds);
    player.updateTurn();
}

void ActiveSkillMonsterArchiveController::addActiveSkillEffect(const ActiveSkillMonsterBuff& buff)
{
    const auto& kind = buff.activeSkill->base();
    GameModel::getInstance().gameAnimateViewController->useBuffSkill(kind.skillCurseType, kind.skillCurseHeroType);
}
