#include "battle/skills/ActiveSkillMonsterArchiveController.h"

void ActiveSkillMonsterArchiveController::addBuffActive(ActiveSkillMonsterBuff* buff) {}
void ActiveSkillMonsterArchiveController::removeBuffActive(ActiveSkillMonsterBuff* buff) {}
void ActiveSkillMonsterArchiveController::checkBuffAlive() {}
void ActiveSkillMonsterArchiveController::decreaseTurnAliveToBuffs() {}
void ActiveSkillMonsterArchiveController::dispelOffensiveBuffMe() {}
void ActiveSkillMonsterArchiveController::dispelDefenceBuffMe() {}
void ActiveSkillMonsterArchiveController::dispelAllBuffMe() {}
std::vector<Ref<ActiveSkillMonsterBuff>> ActiveSkillMonsterArchiveController::allBuffs() const
{
    return {};
}
