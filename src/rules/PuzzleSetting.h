#pragma once

/// The gem board's measures. Columns count from the left, rows from the bottom.
namespace PuzzleSetting {
inline constexpr int NUM_COLUMN = 6;
inline constexpr int NUM_ROW = 5;
inline constexpr int NUM_MIN_TO_ATTACK_ALL = 5; ///< gems in a combo that let a card hit every monster
}
