#pragma once

#include "base/AnimationClock.h"
#include "base/Ease.h"

/// A number of an object that can be moved by a tween: a name for a getter and a setter.
///
///     inline constexpr Property percent = property<LifeBar>([](LifeBar& bar) { return bar.percent(); },
///                                                           [](LifeBar& bar, double value) { bar.percent(value); });
struct Property {
    double (*get)(Object&);
    void (*set)(Object&, double);
    bool operator==(const Property&) const = default;
};

template <class T, class Get, class Set>
constexpr Property property(Get, Set)
{
    return {[](Object& object) -> double { return Get{}(static_cast<T&>(object)); },
            [](Object& object, double value) { Set{}(static_cast<T&>(object), value); }};
}

/// Moves numbers of one object to new values.
///
///     tween(panel, 0.3s).to(prop::y, 640).ease(ease::quintOut).then(this, [this] { close(); });
///
/// It starts with its clock's next step, reads its start values when its delay has passed, and takes over from a tween
/// on the same clock that moves the same number; the other numbers of that one go on. It ends silently with its object.
class Tween final : public Animation {
public:
    explicit Tween(Object* target, Seconds duration);

    Tween& to(Property property, double value);
    Tween& to(double& field, double value); ///< a field that lives as long as the object

    /// Sets the number at once and moves it back to what it was.
    Tween& from(Property property, double value);

    Tween& delay(Seconds delay);
    Tween& ease(Ease ease);

    /// Runs again and again; with swing every second run goes backwards.
    Tween& repeat(bool swing = false);

    /// Called after each step.
    Tween& onUpdate(Object* owner, std::function<void()> function);

    /// Called once when the tween has come to its end, never when it was stopped or lost all its numbers.
    Tween& then(Object* owner, std::function<void()> function);

    /// Jumps to the end values and completes.
    void complete();

    /// Begins anew from the values of that moment. Timelines use it to repeat.
    void rewind();

    /// Time that the last step had left after the end.
    double leftover() const { return _leftover; }

    bool advance(double seconds) override;

private:
    struct Track {
        Property property; // no getter: a plain field
        double* field;
        double target;
        double start = 0;
        double change = 0;
        bool sameNumber(const Track& other) const { return field == other.field && property == other.property; }
    };

    const Object* subject() const override { return _subject; }
    double read(const Track& track) const;
    void write(const Track& track, double value) const;
    void begin();
    void show(double progress);

    const Object* _subject;
    Weak<Object> _target;
    std::vector<Track> _tracks;
    Ease _ease = ease::quadOut;
    double _duration;
    double _delay = 0;
    double _elapsed = 0;
    double _leftover = 0;
    bool _begun = false;
    bool _repeat = false;
    bool _swing = false;
    bool _backwards = false;
    Callback<> _update;
    Callback<> _completion;
};

/// Starts a tween on the stage's clock.
Tween& tween(Object* target, Seconds duration);

/// Starts a tween on another clock.
Tween& tween(AnimationClock& clock, Object* target, Seconds duration);

/// Stops all tweens and other animations that an object has on the stage's clock; none of them calls back. Those on
/// other clocks go on: see AnimationClock::stop().
void stopTweens(const Object* target);

/// True while tweens or other animations of an object run on the stage's clock or wait there for their delay.
bool isTweened(const Object* target);

/// Brings all tweens of an object on the stage's clock to their end and lets them call back.
void completeTweens(const Object* target);
