#pragma once

#include <cstdint>

/// A player's energy, which comes back point by point.
struct Energy {
    int current = 0;
    int max = 0;
    int time = 0; ///< seconds to the next point

    /// Lets time go by; any span takes the same effort. False once it is full and its clock has run out.
    bool pass(std::int64_t seconds);
};
