#pragma once

#include "base/Signal.h"
#include "kit/UITouchEvent.h"

#include <array>

/// Tells what fingers do to one object, and remembers the touch under way.
///
///     card->touchResponder()->addEventListener(UITouchEvent::TOUCH_TAB, this, [this] { openDetail(); });
class UITouchResponder : public Object {
public:
    explicit UITouchResponder(int pixelDistanceBeforeCancelTouchTabCancel = 8) :
        pixelDistanceBeforeCancelTouchTabCancel(pixelDistanceBeforeCancelTouchTabCancel)
    {
    }

    /// Calls the function, with the event or without it, as long as the owner lives. The returned callback's cut()
    /// removes it.
    template <class F>
    Callback<const UITouchEvent&> addEventListener(UITouchEvent::Type type, Object* owner, F listener)
    {
        return _listeners[type].add(owner, std::move(listener));
    }

    /// Removes what an owner has added for one type of event.
    void removeEventListener(UITouchEvent::Type type, const Object* owner) { _listeners[type].remove(owner); }
    void removeAllListeners();
    bool hasListener() const;

    void dispatchEvent(UITouchEvent event);

    void destroy() override;

    int pixelDistanceBeforeCancelTouchTabCancel; ///< a tap may move this many points, times UIScreen::scale()
    bool touchesBegin = false;                   ///< a touch that began on the object is under way
    bool touchesOut = false;                     ///< and is outside at the moment
    Point touchStart;                            ///< where the touch began, in the object's coordinates
    Point stageStart;                            ///< and on the stage

    /// The touch is no tap any more. Set it to take the coming tap away, after a long press say.
    bool tabCancel = false;

private:
    std::array<Signal<const UITouchEvent&>, UITouchEvent::types> _listeners;
};
