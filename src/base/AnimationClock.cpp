#include "base/AnimationClock.h"

#include <algorithm>
#include <utility>

void Animation::leaveClock()
{
    if (_clock) _clock->remove(this);
}

AnimationClock& AnimationClock::stage()
{
    static auto* clock = new AnimationClock;
    return *clock;
}

AnimationClock& AnimationClock::calm()
{
    static auto* clock = new AnimationClock;
    return *clock;
}

void AnimationClock::add(Ref<Animation> animation)
{
    if (animation->_clock == this) return;
    if (animation->_clock) animation->_clock->remove(animation);
    animation->_clock = this;
    if (auto* subject = animation->subject()) _bySubject.emplace(subject, animation.get());
    _animations.push_back(std::move(animation));
}

void AnimationClock::remove(Animation* animation)
{
    if (animation->_clock != this) return;
    release(*std::find(_animations.begin(), _animations.end(), animation));
}

void AnimationClock::release(Ref<Animation>& slot)
{
    const Ref<Animation> animation = std::exchange(slot, nullptr);
    animation->_clock = nullptr;
    ++_gaps;
    const auto [first, last] = _bySubject.equal_range(animation->subject());
    const auto indexed = std::find_if(first, last, [&](const auto& entry) { return entry.second == animation; });
    if (indexed != last) _bySubject.erase(indexed);
}

std::vector<Ref<Animation>> AnimationClock::of(const Object* subject) const
{
    std::vector<Ref<Animation>> found;
    const auto [first, last] = _bySubject.equal_range(subject);
    for (auto it = first; it != last; ++it) found.emplace_back(it->second);
    return found;
}

void AnimationClock::stop(const Object* subject)
{
    for (const auto& animation : of(subject)) remove(animation);
}

void AnimationClock::advance(Seconds elapsed)
{
    if (_advancing) return;
    _advancing = true;
    const std::size_t count = _animations.size(); // what is added meanwhile begins with the next step
    for (std::size_t i = 0; i < count; ++i) {
        const Ref<Animation> animation = _animations[i];
        if (animation && !animation->advance(elapsed.count()) && _animations[i] == animation) release(_animations[i]);
    }
    _advancing = false;
    if (_gaps) std::erase_if(_animations, [](const auto& animation) { return !animation; });
    _gaps = 0;
    _stepped.dispatch(elapsed.count());
}

void AnimationClock::clear()
{
    for (const auto& animation : std::vector(_animations))
        if (animation) remove(animation);
}

void advanceAnimations(Seconds elapsed)
{
    AnimationClock::stage().advance(elapsed);
    constexpr Seconds calmStep = 1.0s / 40; // two frames of a sixtieth, also when they come a little early
    static Seconds waiting = 0s;
    waiting += elapsed;
    if (waiting >= calmStep) AnimationClock::calm().advance(std::exchange(waiting, 0s));
}
