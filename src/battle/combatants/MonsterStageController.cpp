#include "battle/combatants/MonsterStageController.h"

MonsterStageController::MonsterStageController(MonstersGroup& monsterGroup) {}
void MonsterStageController::initialize() {}
void MonsterStageController::changeStageOrEndBattleIfNeed() {}
void MonsterStageController::CheckDeadAfterResume() {}
void MonsterStageController::ChangeToNextForm(Done onComplete) {}
bool MonsterStageController::haveTransform() const
{
    return {};
}
bool MonsterStageController::HaveCorpseToRevive() const
{
    return {};
}
void MonsterStageController::ReviveDeadMonster(Done onComplete) {}
bool MonsterStageController::HaveMinionShield() const
{
    return {};
}
MonsterHeroViewController* MonsterStageController::aimMonster() const
{
    return {};
}
