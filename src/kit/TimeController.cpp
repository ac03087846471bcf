#include "kit/TimeController.h"

#include "base/Trace.h"

#include <map>

namespace {
struct Pending {
    TimerId timer;
    Callback<> callBack;
};
std::map<unsigned, Pending>& pending()
{
    static auto* calls = new std::map<unsigned, Pending>;
    return *calls;
}
}

unsigned TimeController::delayFucntion(double time, Object* owner, std::function<void()> callBack)
{
    static unsigned count = 0;
    const unsigned id = ++count;
    const TimerId timer = after(Seconds(time), nullptr, [id] { completeFunctionImmediately(id); });
    pending()[id] = {timer, {owner, std::move(callBack)}};
    return id;
}

void TimeController::stopDelayFunction(unsigned id)
{
    if (const auto call = pending().extract(id)) cancel(call.mapped().timer);
}

void TimeController::completeFunctionImmediately(unsigned id)
{
    const auto call = pending().extract(id);
    if (!call) return;
    cancel(call.mapped().timer);
    try {
        call.mapped().callBack();
    }
    catch (const std::exception& error) {
        trace("A delayed call failed: ", error.what());
    }
}
