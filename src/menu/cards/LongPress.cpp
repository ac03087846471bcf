#include "menu/cards/LongPress.h"

#include "display/Stage.h"
#include "kit/MainScreen.h"

namespace {
/// On the screen, since a button in a list moves along with the finger.
Point place(const UITouchEvent& event)
{
    const double scale = MainScreen::scaleIn(Stage::game()->size());
    return {event.globalX / scale, event.globalY / scale};
}
}

LongPress::LongPress(TouchComposerWithSound* touch, Seconds delay, Point mostDrift) :
    _touch(touch), _delay(delay), _mostDrift(mostDrift)
{
    touch->mouseDown(touch, [self = Ref(this)](const UITouchEvent& event) { self->touchBegan(event); });
    touch->mouseMove(touch, [self = Ref(this)](const UITouchEvent& event) { self->touchMoved(event); });
    touch->mouseUp(touch, [self = Ref(this)] { cancelAndClear(self->timeOutId); });
}

void LongPress::touchBegan(const UITouchEvent& event)
{
    _start = place(event);
    cancelAndClear(timeOutId);
    if (enabled) timeOutId = after(_delay, this, [this] { fire(); });
}

void LongPress::touchMoved(const UITouchEvent& event)
{
    const Point now = place(event);
    if (std::abs(now.x - _start.x) > _mostDrift.x || std::abs(now.y - _start.y) > _mostDrift.y)
        cancelAndClear(timeOutId);
}

void LongPress::fire()
{
    timeOutId = 0;
    if (!_touch) return;
    _touch->touchResponder()->tabCancel = true;
    _touch->callTouchCancelFunction();
    _held();
}
