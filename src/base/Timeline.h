#pragma once

#include "base/Tween.h"

/// Tweens that run one after another or side by side.
///
///     auto shake = timeline(this);
///     shake->append(icon, 0.08s).to(prop::x, 6);
///     shake->append(icon, 0.08s).to(prop::x, 0);
///     shake->then(this, [this] { settle(); });
///
/// Steps shorter than a frame are not lost: each passes on the time that it had left. A step may be added while the
/// timeline runs or after it has ended; then it runs on.
class Timeline final : public Animation {
public:
    /// The subject lets stopTweens() find the timeline.
    explicit Timeline(Object* subject) : _subject(subject), _alive(subject) {}

    /// Adds a step that begins when all steps before it are over.
    Tween& append(Object* target, Seconds duration);

    /// Adds a step that begins together with the last one.
    Tween& join(Object* target, Seconds duration);

    /// Adds a pause.
    Timeline& pause(Seconds duration);

    /// Runs the steps for ever.
    Timeline& repeat();

    /// Called once, when the last step is over.
    Timeline& then(Object* owner, std::function<void()> function);

    bool advance(double seconds) override;

private:
    const Object* subject() const override { return _subject; }

    const Object* _subject;
    Weak<Object> _alive;
    std::vector<std::vector<Ref<Tween>>> _steps;
    std::vector<Ref<Tween>> _running;
    std::size_t _next = 0;
    bool _repeat = false;
    Callback<> _completion;
};

/// Starts a timeline on the stage's clock.
Ref<Timeline> timeline(Object* subject);
