#pragma once

#include "base/Timer.h"

/// Calls that can also be made early. For all others, after() and cancel() do.
class TimeController {
public:
    /// Calls the function after so many seconds; the id names the call. What the function throws is written to the log.
    static unsigned delayFucntion(double time, Object* owner, std::function<void()> callBack);

    /// Forgets a pending call.
    static void stopDelayFunction(unsigned id);

    /// Makes a pending call now instead of later.
    static void completeFunctionImmediately(unsigned id);
};
