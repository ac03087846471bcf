#include "server/Pace.h"

#include "base/WallClock.h"

#include <chrono>
#include <thread>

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

void Pace::slowDown() const
{
    if (_most > 0) std::this_thread::sleep_for(std::chrono::milliseconds(200));
}
