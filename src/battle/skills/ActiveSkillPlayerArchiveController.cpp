#include "battle/skills/ActiveSkillPlayerArchiveController.h"

void ActiveSkillPlayerArchiveController::addBuffActive(ActiveSkillMonsterBuff* buff) {}
void ActiveSkillPlayerArchiveController::removeBuffActive(ActiveSkillMonsterBuff* buff) {}
void ActiveSkillPlayerArchiveController::attackEnemy(ActiveSkillPlayerBuff& skill, Done onComplete) {}
void ActiveSkillPlayerArchiveController::lostLifeEnemy(ActiveSkillPlayerBuff& skill, Done onComplete) {}
void ActiveSkillPlayerArchiveController::healHP(double value, Done onComplete) {}
void ActiveSkillPlayerArchiveController::healCurse() {}
