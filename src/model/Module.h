#pragma once

#include <string_view>

/// The parts of the program that take the whole screen. ChangeModuleCommand names them.
namespace Module {
inline constexpr std::string_view MODULE_LOGIN = "modulelogin";
inline constexpr std::string_view MODULE_NEWUSER = "modulenewuser";
inline constexpr std::string_view MODULE_SETTING = "modulesetting"; ///< the menu, with the world map and all pages
inline constexpr std::string_view MODULE_GAME = "modulegame";       ///< a quest battle
inline constexpr std::string_view MODULE_DUEL = "moduleduel";

// The menu's pages that a battle leads to. menu/pages/PageModel.h knows them all.
inline constexpr std::string_view PAGE_WORLD = "pageworld"; ///< the world map
inline constexpr std::string_view PAGE_END_BATTLE = "pageendbattle";
}
