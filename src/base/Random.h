#pragma once

#include <cstdint>

/// Chance for everything that is shown or played. Nobody can tell what comes next from what came before, until tests or
/// the stepped program seed it.
namespace chance {
void seed(std::uint64_t seed);

/// From 0 up to, but not including, 1.
double unit();

/// A whole number from 0 up to, but not including, the limit.
int below(int limit);

/// Evenly from value - spread to value + spread.
inline double around(double value, double spread)
{
    return spread == 0 ? value : value + spread * (unit() * 2 - 1);
}
}
