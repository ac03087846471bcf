#include "battle/combatants/BuffIcon.h"

void BuffIcon::addLeaderSkillType(const PassiveSkill& skill) {}
void BuffIcon::addPassiveSkillType(const PassiveSkill& skill) {}
void BuffIcon::addActiveSkillType(const ActiveSkill& skill, int aliveRounds) {}
void BuffIcon::updateActiveBuffAliveRound() {}
void BuffIcon::removeActiveSkillType(const ActiveSkill& skill) {}
void BuffIcon::resetActiveSkill() {}
