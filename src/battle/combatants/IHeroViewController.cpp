#include "battle/combatants/IHeroViewController.h"
