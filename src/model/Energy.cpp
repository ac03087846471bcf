#include "model/Energy.h"

#include "model/GameMetaData.h"

#include <algorithm>

bool Energy::pass(std::int64_t seconds)
{
    if (seconds <= 0) return true;
    if (current < max) {
        const int first = std::max(time, 1);
        if (seconds < first) {
            time -= static_cast<int>(seconds);
            return true;
        }
        seconds -= first;
        const auto more = std::min<std::int64_t>(seconds / GameMetaData::ENERGYSEC, max - current - 1);
        seconds -= more * GameMetaData::ENERGYSEC;
        current += static_cast<int>(1 + more);
        time = GameMetaData::ENERGYSEC;
    }
    time = static_cast<int>(std::max<std::int64_t>(time - seconds, 0));
    return time > 0 || current != max;
}
