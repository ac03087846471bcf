#pragma once

#include <cstdint>
#include <string_view>

/// The whole part of a number, cut toward zero. What an integer cannot hold becomes the nearest it can, NaN
/// becomes 0.
std::int32_t toInt(double value);
std::uint32_t toUint(double value);

/// The number that a text holds; blanks around it don't matter. A text that is not a number as a whole counts
/// as 0.
double toNumber(std::string_view text);

inline std::int32_t toInt(std::string_view text)
{
    return toInt(toNumber(text));
}
inline std::uint32_t toUint(std::string_view text)
{
    return toUint(toNumber(text));
}

/// The nearest whole number; halves go up, also below zero.
double roundHalfUp(double value);
