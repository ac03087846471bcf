#include "kit/UITouchResponder.h"

#include <algorithm>

void UITouchResponder::removeAllListeners()
{
    for (auto& signal : _listeners) signal.removeAll();
}

bool UITouchResponder::hasListener() const
{
    return std::any_of(_listeners.begin(), _listeners.end(), [](const auto& signal) { return !signal.empty(); });
}

void UITouchResponder::dispatchEvent(UITouchEvent event)
{
    event.target = this;
    _listeners[event.type].dispatch(event);
}

void UITouchResponder::destroy()
{
    removeAllListeners();
    Object::destroy();
}
