#include "base/Random.h"

#include <random>

namespace chance {
namespace {
std::uint64_t state = std::random_device{}() | 1;

// A step of the splitmix64 generator.
std::uint64_t next()
{
    std::uint64_t mixed = state += 0x9E3779B97F4A7C15;
    mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
    mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
    return mixed ^ mixed >> 31;
}
}

void seed(std::uint64_t seed)
{
    state = seed;
}

double unit()
{
    return static_cast<double>(next() >> 11) * 0x1p-53;
}

int below(int limit)
{
    return limit > 0 ? static_cast<int>(unit() * limit) : 0;
}
}
