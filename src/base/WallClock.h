#pragma once

#include <cstdint>

/// The device's clock, which may jump either way.
namespace wallClock {
/// Milliseconds since 1970.
std::int64_t milliseconds();

/// Whole seconds since 1970.
inline std::int64_t seconds()
{
    return milliseconds() / 1000;
}

/// Milliseconds since the program started; never runs backwards.
std::int64_t sinceStart();

/// Stops following the device: from now on time moves by advance() alone. For tests and the stepped program.
void freeze(std::int64_t milliseconds);

/// Skips so much time, of a frozen clock or of one that goes on.
void advance(std::int64_t milliseconds);

/// Follows the device again.
void release();
}
