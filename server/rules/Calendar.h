#pragma once

#include <cstdint>

/// The calendar where the server stands.
namespace calendar {
constexpr int secondsOfDay = 24 * 60 * 60;
constexpr int daysOfWeek = 7;
constexpr int mondayShift = 3; ///< 1970 began on a Thursday

/// Seconds since 1970 by the clock on the wall there.
std::int64_t localSeconds();

/// Days since 1970.
inline int today()
{
    return static_cast<int>(localSeconds() / secondsOfDay);
}
}
