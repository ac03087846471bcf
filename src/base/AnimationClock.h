#pragma once

#include "base/Signal.h"
#include "base/Timer.h"

#include <unordered_map>

class AnimationClock;

/// Something that moves with a clock: a tween, a particle system, a movie. It runs on one clock at a time.
class Animation : public Object {
public:
    /// Moves on. Returns false once it is over and the clock may let go of it.
    virtual bool advance(double seconds) = 0;

    /// True while a clock drives it.
    bool running() const { return _clock != nullptr; }

    /// Stops it silently.
    void leaveClock();

protected:
    /// The object that moves, if there is one: AnimationClock::stop() finds the animation by it.
    virtual const Object* subject() const { return nullptr; }

    AnimationClock* clock() const { return _clock; }

private:
    friend class AnimationClock;
    AnimationClock* _clock = nullptr;
};

/// Drives animations. The stage's clock runs with the frames; a scene may keep one of its own.
class AnimationClock {
public:
    AnimationClock() = default;
    AnimationClock(const AnimationClock&) = delete;
    ~AnimationClock() { clear(); }

    /// The clock that runs with the frames.
    static AnimationClock& stage();

    /// The clock of what always moves a little: flags, clouds, sparks around a button. All of it moves in the same
    /// frames, thirty times a second, so that a screen on which nothing else happens is painted half as often.
    static AnimationClock& calm();

    /// After each step, with its seconds.
    Signal<double>& stepped() { return _stepped; }

    void add(Ref<Animation> animation);
    void remove(Animation* animation);

    /// Drops every animation of an object, also those that wait for their delay. Nothing of them calls back.
    void stop(const Object* subject);

    /// The animations of an object that run here.
    std::vector<Ref<Animation>> of(const Object* subject) const;

    void advance(Seconds elapsed);
    void clear();

private:
    void release(Ref<Animation>& slot);

    std::vector<Ref<Animation>> _animations; // null where one was removed
    std::size_t _gaps = 0;
    Signal<double> _stepped;
    std::unordered_multimap<const Object*, Animation*> _bySubject;
    bool _advancing = false;
};

/// Moves the stage's clock and the calm one on by a frame.
void advanceAnimations(Seconds elapsed);
