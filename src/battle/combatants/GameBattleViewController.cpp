#include "battle/combatants/GameBattleViewController.h"

void GameBattleViewController::deactive() {}
void GameBattleViewController::loadView() {}
