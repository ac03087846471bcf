#include "battle/combatants/BuffController.h"

BuffController::BuffController(StatusBarView& statusBar) {}
void BuffController::addLeaderSkill(const PassiveSkill& skill) {}
void BuffController::addPassiveSkill(const PassiveSkill& skill) {}
void BuffController::addActiveSkill(const ActiveSkill& skill, int aliveRounds) {}
void BuffController::removeActiveSkill(const ActiveSkill& skill) {}
BuffIcon* BuffController::getSkillIconByCurseType(std::string_view curseType) const
{
    return {};
}
