#include "base/Timer.h"

#include <algorithm>
#include <map>

namespace {
struct Pending {
    TimerId id;
    Callback<> callback;
    double interval; // 0 for a single call
};

// Repeating calls that are later than this are left out: the program was asleep.
constexpr double longestDelay = 0.25;

double now = 0;
TimerId lastId = 0;

// By due time; calls that are due together keep the order in which they were asked for.
std::multimap<double, Pending>& schedule()
{
    static auto* calls = new std::multimap<double, Pending>;
    return *calls;
}

TimerId add(Seconds delay, double interval, Object* owner, std::function<void()> function)
{
    const TimerId id = ++lastId ? lastId : ++lastId;
    schedule().emplace(now + std::max(0.0, delay.count()), Pending{id, {owner, std::move(function)}, interval});
    return id;
}
}

TimerId after(Seconds delay, Object* owner, std::function<void()> function)
{
    return add(delay, 0, owner, std::move(function));
}

TimerId every(Seconds interval, Object* owner, std::function<void()> function)
{
    return add(interval, std::max(interval.count(), 0.001), owner, std::move(function));
}

void cancel(TimerId timer)
{
    if (!timer) return;
    auto& calls = schedule();
    const auto found =
        std::find_if(calls.begin(), calls.end(), [&](const auto& call) { return call.second.id == timer; });
    if (found == calls.end()) return;
    found->second.callback.cut();
    calls.erase(found);
}

void advanceTimers(Seconds elapsed)
{
    now += elapsed.count();
    const double present = now + 1e-9; // sums of many small steps
    auto& calls = schedule();

    // Only what is pending now: a call that a due call asks for comes with the next tick at the earliest.
    std::multimap<double, TimerId> due;
    for (auto it = calls.begin(); it != calls.end() && it->first <= present; ++it)
        due.emplace(it->first, it->second.id);

    while (!due.empty()) {
        const auto [time, id] = *due.begin();
        due.erase(due.begin());
        const auto [first, last] = calls.equal_range(time);
        const auto found = std::find_if(first, last, [id = id](const auto& call) { return call.second.id == id; });
        if (found == last) continue;
        Pending call = std::move(found->second);
        calls.erase(found);
        if (!call.callback) continue;
        if (call.interval > 0) {
            double next = time + call.interval;
            if (next < now - longestDelay) next = now + call.interval;
            if (next <= present) due.emplace(next, id);
            calls.emplace(next, call);
            call.callback();
        }
        else {
            call.callback.finish();
        }
    }
}

Timer::Timer(Seconds interval, Object* owner, std::function<void()> function) :
    _interval(interval), _tick(owner, std::move(function))
{
}

void Timer::start()
{
    stop();
    _timer = every(_interval, nullptr, [tick = _tick] { tick(); });
}
