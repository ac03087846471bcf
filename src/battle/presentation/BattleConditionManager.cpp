#include "battle/presentation/BattleConditionManager.h"

BattleConditionManager::BattleConditionManager(MainGameViewController& battle) {}
void BattleConditionManager::loadBattleCondition(int code) {}
void BattleConditionManager::signalDeactive() {}
