#include "battle/presentation/BattleEffectManager.h"

BattleEffectManager::BattleEffectManager(MainGameViewController& battle) {}
void BattleEffectManager::BuildEffect() {}
void BattleEffectManager::advanceTime(double seconds) {}
