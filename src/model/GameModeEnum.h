#pragma once

/// What kind of battle is fought.
enum class GameModeEnum {
    GAME_MODE_SINGLE, ///< a quest
    GAME_MODE_DUEL,
};
