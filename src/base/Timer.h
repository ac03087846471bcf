#pragma once

#include "base/Callback.h"

#include <chrono>
#include <cstdint>

using namespace std::chrono_literals;

/// A length of time; 0.3s, 500ms and the like convert to it.
using Seconds = std::chrono::duration<double>;

/// Names a pending call; 0 names none.
using TimerId = std::uint32_t;

/// Calls the function once, after the delay and never inside this call.
TimerId after(Seconds delay, Object* owner, std::function<void()> function);

/// Calls the function again and again, several times in a frame that took longer than the interval, so that calls can
/// be counted as time. A program that was asleep gets one call, not a burst.
TimerId every(Seconds interval, Object* owner, std::function<void()> function);

/// Forgets a pending call. A call that has run already, or 0, is no matter.
void cancel(TimerId timer);

/// Forgets a pending call and its name.
inline void cancelAndClear(TimerId& timer)
{
    cancel(std::exchange(timer, 0));
}

/// A repeating timer that can be stopped and started again; after start() a full interval passes first.
class Timer {
public:
    Timer(Seconds interval, Object* owner, std::function<void()> function);
    ~Timer() { stop(); }
    Timer(const Timer&) = delete;
    Timer& operator=(const Timer&) = delete;

    void start();
    void stop() { cancelAndClear(_timer); }
    bool running() const { return _timer != 0; }

private:
    Seconds _interval;
    Callback<> _tick;
    TimerId _timer = 0;
};

/// Moves the timers' clock on and makes the calls that are due. The frame loop does this.
void advanceTimers(Seconds elapsed);
