#include "battle/Battle.h"

#include "battle/MainGameViewController.h"
#include "model/GameModeEnum.h"
#include "model/Module.h"
#include "shell/MainAppViewController.h"

void addBattle()
{
    MainAppViewController::addModule(
        Module::MODULE_GAME, [](const Value&) { return make<MainGameViewController>(GameModeEnum::GAME_MODE_SINGLE); });
}
