#pragma once

#include "base/AnimationClock.h"
#include "base/Background.h"
#include "base/Timer.h"

/// One frame without a picture: finished loads, timers, animations, then freed memory. The program's own loop puts
/// input and drawing around the same steps.
inline void stepFrame(Seconds elapsed)
{
    deliverBackground();
    advanceTimers(elapsed);
    advanceAnimations(elapsed);
    Object::reap();
}

/// Steps frames of a sixtieth of a second until the time has passed.
inline void stepFrames(Seconds time)
{
    constexpr Seconds frame = 1.0s / 60;
    for (; time > frame; time -= frame) stepFrame(frame);
    stepFrame(time);
}
