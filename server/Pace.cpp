#include "server/Pace.h"

#include "base/WallClock.h"

bool Pace::allows(const std::string& asker)
{
    if (_most == 0) return true;
    const std::lock_guard lock(_mutex);
    if (const auto now = wallClock::seconds(); now != _second) {
        _second = now;
        _asked.clear();
    }
    return ++_asked[asker] <= _most;
}
