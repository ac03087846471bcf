#include "base/Tween.h"

#include <algorithm>

Tween::Tween(Object* target, Seconds duration) :
    _subject(target), _target(target), _duration(std::max(0.0, duration.count()))
{
}

Tween& Tween::to(Property property, double value)
{
    _tracks.push_back({property, nullptr, value});
    return *this;
}

Tween& Tween::to(double& field, double value)
{
    _tracks.push_back({{}, &field, value});
    return *this;
}

Tween& Tween::from(Property property, double value)
{
    if (auto* target = _target.get()) {
        to(property, property.get(*target));
        property.set(*target, value);
    }
    return *this;
}

Tween& Tween::delay(Seconds delay)
{
    _delay = delay.count();
    return *this;
}

Tween& Tween::ease(Ease ease)
{
    _ease = ease;
    return *this;
}

Tween& Tween::repeat(bool swing)
{
    _repeat = true;
    _swing = swing;
    return *this;
}

Tween& Tween::onUpdate(Object* owner, std::function<void()> function)
{
    _update = {owner, std::move(function)};
    return *this;
}

Tween& Tween::then(Object* owner, std::function<void()> function)
{
    _completion = {owner, std::move(function)};
    return *this;
}

double Tween::read(const Track& track) const
{
    return track.field ? *track.field : track.property.get(*_target.get());
}

void Tween::write(const Track& track, double value) const
{
    if (track.field)
        *track.field = value;
    else
        track.property.set(*_target.get(), value);
}

void Tween::begin()
{
    _begun = true;
    if (clock()) {
        for (const auto& other : clock()->of(_subject)) {
            auto* running = dynamic_cast<Tween*>(other.get());
            if (!running || running == this || !running->_begun || running->_tracks.empty()) continue;
            std::erase_if(running->_tracks, [this](const Track& theirs) {
                return std::any_of(_tracks.begin(), _tracks.end(),
                                   [&](const Track& ours) { return ours.sameNumber(theirs); });
            });
            if (running->_tracks.empty()) running->leaveClock();
        }
    }
    for (auto& track : _tracks) {
        track.start = read(track);
        track.change = track.target - track.start;
    }
}

void Tween::show(double progress)
{
    const double way = _ease(_backwards ? 1 - progress : progress);
    for (std::size_t i = 0; i < _tracks.size() && _target; ++i) {
        const Track track = _tracks[i];
        const bool atEnd = progress >= 1 && !_backwards;
        write(track, atEnd ? track.target : track.start + track.change * way);
    }
}

bool Tween::advance(double seconds)
{
    if (!_target) return false;
    _elapsed += seconds;
    if (_elapsed < _delay) return true;
    if (!_begun) begin();

    double time = _elapsed - _delay;
    if (_repeat && _duration > 0) {
        while (time >= _duration) {
            time -= _duration;
            _elapsed -= _duration;
            if (_swing) _backwards = !_backwards;
        }
    }
    const bool over = time >= _duration;
    show(over ? 1 : time / _duration);
    _update();
    if (!over) return true;
    _leftover = time - _duration;
    _completion.finish();
    return false;
}

void Tween::complete()
{
    const Ref<Tween> self = this;
    leaveClock();
    if (!_target) return;
    if (!_begun) begin();
    _backwards = false;
    show(1);
    _update();
    _completion.finish();
}

void Tween::rewind()
{
    _elapsed = 0;
    _begun = false;
    _backwards = false;
}

Tween& tween(AnimationClock& clock, Object* target, Seconds duration)
{
    const auto made = make<Tween>(target, duration);
    clock.add(made);
    return *made;
}

Tween& tween(Object* target, Seconds duration)
{
    return tween(AnimationClock::stage(), target, duration);
}

void stopTweens(const Object* target)
{
    AnimationClock::stage().stop(target);
}

bool isTweened(const Object* target)
{
    return !AnimationClock::stage().of(target).empty();
}

void completeTweens(const Object* target)
{
    for (const auto& animation : AnimationClock::stage().of(target))
        if (auto* running = dynamic_cast<Tween*>(animation.get())) running->complete();
}
