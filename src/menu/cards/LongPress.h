#pragma once

#include "presentation/TouchComposerWithSound.h"

/// Tells when a finger rests on a button. What follows is then no tap any more.
///
///     make<LongPress>(icon->touch, 300ms)->held(this, [this] { openDetail(); });
///
/// The button keeps it.
class LongPress : public Object {
public:
    /// The finger may move so many points to each side, or so many sideways, and up or down.
    explicit LongPress(TouchComposerWithSound* touch, Seconds delay, double mostDrift = 20) :
        LongPress(touch, delay, Point{mostDrift, mostDrift})
    {
    }
    LongPress(TouchComposerWithSound* touch, Seconds delay, Point mostDrift);

    template <class F>
    void held(Object* owner, F function)
    {
        _held = {owner, std::move(function)};
    }

    bool enabled = true; ///< otherwise every press stays a tap

private:
    void touchBegan(const UITouchEvent& event);
    void touchMoved(const UITouchEvent& event);
    void fire();

    const Weak<TouchComposerWithSound> _touch;
    const Seconds _delay;
    const Point _mostDrift;
    Point _start;
    TimerId timeOutId = 0;
    Callback<> _held;
};
