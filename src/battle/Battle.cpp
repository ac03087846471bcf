#include "battle/Battle.h"

#include "battle/MainGameViewController.h"
#include "model/GameModeEnum.h"
#include "model/Module.h"
#include "shell/MainAppViewController.h"

void addBattle()
{
    const auto add = [](std::string_view module, int gameMode) {
        constexpr bool hidesBackground = true;
        MainAppViewController::addModule(
            module, [gameMode](const Value&) { return make<MainGameViewController>(gameMode); }, hidesBackground);
    };
    add(Module::MODULE_GAME, GameModeEnum::GAME_MODE_SINGLE);
    add(Module::MODULE_DUEL, GameModeEnum::GAME_MODE_DUEL);
}
