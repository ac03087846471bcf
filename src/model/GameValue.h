#pragma once

#include <array>

/// The rules that a stage of a battle can have, and the amount that stands for everything.
namespace GameValue {
inline constexpr double INFINIT = 100'000'000'000; ///< a full heal, a buff that never runs out

inline constexpr int CONDITION_NONE = 0;
inline constexpr int CONDITION_BREAK_5_GEM = 1;         ///< only matches of five or more gems attack
inline constexpr int CONDITION_COMBO_6 = 2;             ///< attacks count from six combos on
inline constexpr int CONDITION_2_COMBO_PER_ELEMENT = 3; ///< an element attacks from two combos of it on
inline constexpr int CONDITION_TRANSFORM = 4;           ///< the monsters are the forms of one, in their order
inline constexpr int CONDITION_REVIVE_MINION = 5;       ///< marked monsters raise the dead
inline constexpr int CONDITION_MINION_SHIELD = 6;       ///< marked monsters are shielded
inline constexpr int CONDITION_REVIVE_MINION_SHIELD = 7;
inline constexpr int CONDITION_SHARE_LIFE = 8; ///< the monsters share damage
inline constexpr int CONDITION_REVIVE_TWO = 9; ///< CONDITION_REVIVE_MINION, and the first monster is marked as well

/// In a level's description, a condition's number is its place here.
inline constexpr std::array DESCRIBED_CONDITIONS{
    CONDITION_NONE,       CONDITION_BREAK_5_GEM,   CONDITION_COMBO_6,       CONDITION_2_COMBO_PER_ELEMENT,
    CONDITION_TRANSFORM,  CONDITION_REVIVE_MINION, CONDITION_MINION_SHIELD, CONDITION_REVIVE_MINION_SHIELD,
    CONDITION_REVIVE_TWO, CONDITION_SHARE_LIFE,
};
}
