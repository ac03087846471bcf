#include "base/Frame.h"

#include "base/AnimationClock.h"
#include "base/Background.h"

void stepFrame(Seconds elapsed)
{
    deliverBackground();
    advanceTimers(elapsed);
    advanceAnimations(elapsed);
    Object::reap();
}

void stepFrames(Seconds time)
{
    constexpr Seconds frame = 1.0s / 60;
    for (; time > frame; time -= frame) stepFrame(frame);
    stepFrame(time);
}
