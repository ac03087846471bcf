#include "battle/combatants/IEnemyGroupViewController.h"
