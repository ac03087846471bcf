#include "base/Timeline.h"

#include <algorithm>
#include <limits>

Tween& Timeline::append(Object* target, Seconds duration)
{
    _steps.push_back({make<Tween>(target, duration)});
    if (!running()) AnimationClock::stage().add(this);
    return *_steps.back().back();
}

Tween& Timeline::join(Object* target, Seconds duration)
{
    if (_steps.empty() || _next == _steps.size()) return append(target, duration);
    _steps.back().push_back(make<Tween>(target, duration));
    return *_steps.back().back();
}

Timeline& Timeline::pause(Seconds duration)
{
    append(this, duration);
    return *this;
}

Timeline& Timeline::repeat()
{
    _repeat = true;
    return *this;
}

Timeline& Timeline::then(Object* owner, std::function<void()> function)
{
    _completion = {owner, std::move(function)};
    return *this;
}

bool Timeline::advance(double seconds)
{
    if (!_alive) return false;
    double time = seconds;
    double passBegan = time + 1;
    for (;;) {
        if (_running.empty()) {
            if (_next == _steps.size()) {
                if (!_repeat || _steps.empty()) break;
                if (time <= 0 || time == passBegan) return true; // a pass without length waits for the next frame
                passBegan = time;
                _next = 0;
            }
            _running = _steps[_next++];
            for (const auto& step : _running) step->rewind();
        }
        double left = std::numeric_limits<double>::max();
        std::erase_if(_running, [&](const Ref<Tween>& step) {
            if (step->advance(time)) return false;
            left = std::min(left, step->leftover());
            return true;
        });
        if (!_running.empty()) return true;
        time = left;
    }
    _completion.finish();
    return _next < _steps.size();
}

Ref<Timeline> timeline(Object* subject)
{
    auto made = make<Timeline>(subject);
    AnimationClock::stage().add(made);
    return made;
}
