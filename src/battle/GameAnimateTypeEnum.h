#pragma once

#include <string_view>

/// The ways in which a battle ends, as its last scene tells them.
namespace GameAnimateTypeEnum {
inline constexpr std::string_view NO_LIFE = "nolife";     ///< lost, and no life bottle left
inline constexpr std::string_view HAVE_LIFE = "havelife"; ///< lost, but a life bottle could help
inline constexpr std::string_view SURVIVAL = "survival";  ///< lost where no bottle helps
inline constexpr std::string_view QUEST_CLEAR = "questclaer";
inline constexpr std::string_view DUEL_LOSE = "duellose";
inline constexpr std::string_view DUEL_WIN = "duelwin";
}
