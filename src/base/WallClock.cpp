#include "base/WallClock.h"

#include <chrono>

namespace wallClock {
namespace {
using namespace std::chrono;
const auto start = steady_clock::now();
bool frozen = false;
std::int64_t frozenAt = 0;
std::int64_t advanced = 0;
std::int64_t skipped = 0; ///< ahead of the device
}

std::int64_t milliseconds()
{
    if (frozen) return frozenAt;
    return skipped + duration_cast<std::chrono::milliseconds>(system_clock::now().time_since_epoch()).count();
}

std::int64_t sinceStart()
{
    if (frozen) return advanced;
    return skipped + duration_cast<std::chrono::milliseconds>(steady_clock::now() - start).count();
}

void freeze(std::int64_t milliseconds)
{
    frozen = true;
    frozenAt = milliseconds;
}

void advance(std::int64_t milliseconds)
{
    if (!frozen) skipped += milliseconds;
    frozenAt += milliseconds;
    advanced += milliseconds;
}

void release()
{
    frozen = false;
    skipped = 0;
}
}
