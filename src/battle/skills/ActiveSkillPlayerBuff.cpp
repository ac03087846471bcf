#include "battle/skills/ActiveSkillPlayerBuff.h"

#include "battle/combatants/PlayerCard.h"
#include "battle/skills/ActiveSkillMonsterArchiveController.h"

ActiveSkillPlayerBuff::ActiveSkillPlayerBuff(IHeroViewController* owner, ActiveSkillMonsterArchiveController* archive,
                                             const PassiveSkillArchiveController&, bool isCopyCard) :
    ActiveSkillMonsterBuff(owner, archive),
    isCopyCard(isCopyCard)
{
}
ActiveSkillPlayerBuff* ActiveSkillPlayerBuff::initWithCardIndex(int slot)
{
    return {};
}
ActiveSkillPlayerBuff* ActiveSkillPlayerBuff::initWithCopyCardIndex(int slot, UserCard* card)
{
    return {};
}
Ref<ActiveSkillPlayerBuff> ActiveSkillPlayerBuff::cloneMeUserData() const
{
    return {};
}
void ActiveSkillPlayerBuff::isReadyToUse(bool value) {}
void ActiveSkillPlayerBuff::decreaseTurnCountDown() {}
void ActiveSkillPlayerBuff::checkActivate() {}
void ActiveSkillPlayerBuff::instantTurn() {}
void ActiveSkillPlayerBuff::checkExtraSkill(int combo) {}
void ActiveSkillPlayerBuff::clickActiveSkill(bool isConfirm) {}
bool ActiveSkillPlayerBuff::checkCanUseSkill()
{
    return {};
}
void ActiveSkillPlayerBuff::checkAlive() {}
