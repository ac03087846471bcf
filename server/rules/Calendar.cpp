#include "server/rules/Calendar.h"

#include "base/WallClock.h"

#include <ctime>

namespace calendar {

std::int64_t localSeconds()
{
    const std::time_t now = wallClock::seconds();
    std::tm local{};
    localtime_r(&now, &local);
    return now + local.tm_gmtoff;
}
}
