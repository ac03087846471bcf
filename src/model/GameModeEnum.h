#pragma once

/// What kind of battle is fought.
namespace GameModeEnum {
inline constexpr int GAME_MODE_SINGLE = 0; ///< a quest
inline constexpr int GAME_MODE_DUEL = 1;
}
