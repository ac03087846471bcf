#include "battle/skills/ActiveSkillMonsterBuff.h"

#include "battle/skills/ActiveSkillMonsterArchiveController.h"

ActiveSkillMonsterBuff::ActiveSkillMonsterBuff(IHeroViewController* owner,
                                               ActiveSkillMonsterArchiveController* archive) :
    heroOwnerViewController(owner),
    activeSkillOwnerController(archive)
{
}

ActiveSkillMonsterBuff* ActiveSkillMonsterBuff::initWithMonsterData(const MonsterData& monster, int indexMon)
{
    return {};
}
bool ActiveSkillMonsterBuff::CheckActiveSkill() const
{
    return {};
}
void ActiveSkillMonsterBuff::activateIfCan(Object* owner, Cast onComplete) {}
void ActiveSkillMonsterBuff::checkAlive() {}
void ActiveSkillMonsterBuff::addParentActiveSkillController(ActiveSkillMonsterArchiveController* archive) {}
void ActiveSkillMonsterBuff::removeParentActiveSkillController() {}
