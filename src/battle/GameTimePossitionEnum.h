#pragma once

#include "base/Timer.h"

/// Times and places of the battle that several of its parts share, in points of the 640 by 960 frame.
namespace GameTimePossitionEnum {
inline constexpr Seconds ANIMATE_OUT_TIME = 0.15s;           ///< a matched gem disappears
inline constexpr Seconds ANIMATE_FALL_TIME_PER_CELL = 0.05s; ///< a gem falls by a row
inline constexpr Seconds TIME_COMBO_PARTICLE = 0.4s;         ///< from a match to its card
inline constexpr Seconds TIME_COMBO_TO_ENEMY_PARTICLE = 0.25s;
inline constexpr double TIME_MOVE_PUZZLE_SECOND = 5; ///< a move, before the troop's bonus
inline constexpr double TIME_DUEL_STRATEGIC_SECOND = 20;

inline constexpr double INITAL_OPPONENT_CARD_Y = 79; ///< a row of cards rests; a card that is ready stands out
inline constexpr double ACTIVATE_OPPONENT_CARD_Y = 97;
inline constexpr double INITAL_CARD_Y = 313;
inline constexpr double ACTIVATE_CARD_Y = 295;
inline constexpr double MARGIN_LEFT_RIGHT_CARD = 4;
inline constexpr double CARD_WIDTH = 100;
inline constexpr double SLOT_CARD_WIDTH = (640 - 2 * MARGIN_LEFT_RIGHT_CARD) / 6;
inline constexpr double INITAL_PUZZLE_Y = 449; ///< the board's top edge
}
