#pragma once

#include <string_view>

/// The elements of cards and monsters, and the kinds of gems. Tables, server and snapshots carry these words.
namespace Elements {
inline constexpr std::string_view FIRE = "fire";
inline constexpr std::string_view WATER = "water";
inline constexpr std::string_view FOREST = "forest";
inline constexpr std::string_view LIGHT = "light";
inline constexpr std::string_view DARK = "dark";

/// A gem that heals; never a card's or a monster's element.
inline constexpr std::string_view HEART = "heart";

/// Gems that clear their row, their column, or the 3 by 3 block around them.
inline constexpr std::string_view SPECIAL_ROW = "specialrow";
inline constexpr std::string_view SPECIAL_COLUMN = "specialcolumn";
inline constexpr std::string_view SPECIAL_PLUS = "specialplus";

/// The combo that special gems make when they go off.
inline constexpr std::string_view SPECIAL = "special";

/// True for the six kinds that fall on the board.
constexpr bool isGem(std::string_view word)
{
    return word == FIRE || word == WATER || word == FOREST || word == LIGHT || word == DARK || word == HEART;
}

/// True for the three kinds that a large combo leaves behind.
constexpr bool isSpecialGem(std::string_view word)
{
    return word == SPECIAL_ROW || word == SPECIAL_COLUMN || word == SPECIAL_PLUS;
}
}
