#include "battle/Battle.h"

#include "battle/MainGameViewController.h"
#include "model/GameModeEnum.h"
#include "model/Module.h"
#include "shell/MainAppViewController.h"

void addBattle()
{
    const auto add = [](std::string_view module, int gameMode) {
        MainAppViewController::addModule(module,
                                         [gameMode](const Value&) { return make<MainGameViewController>(gameMode); });
    };
    add(Module::MODULE_GAME, GameModeEnum::GAME_MODE_SINGLE);
    add(Module::MODULE_DUEL, GameModeEnum::GAME_MODE_DUEL);
}
