#include "base/Random.h"

#include "base/Crypto.h"

#include <atomic>
#include <cstring>

namespace chance {
namespace {
std::atomic<bool> seeded = false;
std::atomic<std::uint64_t> state;

/// A step of the splitmix64 generator.
std::uint64_t nextOfSeed()
{
    constexpr std::uint64_t stride = 0x9E3779B97F4A7C15;
    std::uint64_t mixed = state.fetch_add(stride) + stride;
    mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
    mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
    return mixed ^ mixed >> 31;
}

/// Takes from a supply of the system's random bytes, since each request for them costs.
std::uint64_t nextOfSystem()
{
    thread_local std::string supply;
    std::uint64_t number;
    if (supply.empty()) supply = secureRandom(512 * sizeof number);
    std::memcpy(&number, supply.data() + supply.size() - sizeof number, sizeof number);
    supply.resize(supply.size() - sizeof number);
    return number;
}
}

void seed(std::uint64_t seed)
{
    state = seed;
    seeded = true;
}

double unit()
{
    return static_cast<double>((seeded ? nextOfSeed() : nextOfSystem()) >> 11) * 0x1p-53;
}

int below(int limit)
{
    return limit > 0 ? static_cast<int>(unit() * limit) : 0;
}
}
