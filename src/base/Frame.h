#pragma once

#include "base/Timer.h"

/// One frame without a picture: finished loads, timers, animations, then freed memory. Rules and their tests need
/// nothing more; the program's own loop puts input and drawing around the same steps.
void stepFrame(Seconds elapsed);

/// Steps frames of a sixtieth of a second until the time has passed.
void stepFrames(Seconds time);
