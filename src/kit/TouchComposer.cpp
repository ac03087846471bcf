#include "kit/TouchComposer.h"

#include "kit/UIViewHelper.h"

TouchComposer::TouchComposer(Node* touchObject, bool autoStart) :
    _touchObject(touchObject), _touchResponder(make<UITouchResponder>())
{
    touchObject->touchable(true);
    const auto listen = [this](UITouchEvent::Type type, void (TouchComposer::*handler)(const UITouchEvent&)) {
        _touchResponder->addEventListener(type, this,
                                          [=, this](const UITouchEvent& event) { (this->*handler)(event); });
    };
    listen(UITouchEvent::TOUCH_BEGAN, &TouchComposer::touchBeganHandler);
    listen(UITouchEvent::TOUCH_END, &TouchComposer::touchEndHandler);
    listen(UITouchEvent::TOUCH_TAB, &TouchComposer::touchTabHandler);
    listen(UITouchEvent::TOUCH_TAB_CANCEL, &TouchComposer::touchTabCancelHandler);
    listen(UITouchEvent::TOUCH_MOVE, &TouchComposer::touchMoveHandler);
    if (autoStart) start();
}

void TouchComposer::start()
{
    Node* object = touchObject();
    if (_touches || !object) return;
    _touches = object->touched().add(object, [self = Ref(this), object](const Touch& touch) {
        UIViewHelper::processTouch(*object, *self->_touchResponder, touch);
    });
}

void TouchComposer::stop()
{
    _touches.cut();
}

TouchComposer* TouchComposer::initAsAlphaButton()
{
    return initAsButtonWithBehavior(
        this, [](Node& object) { object.alpha(0.5); }, [](Node& object) { object.alpha(1); });
}

void TouchComposer::touchBeganHandler(const UITouchEvent& event)
{
    if (multitouch) return;
    if (_touchObject) _press(*_touchObject.get());
    _down(event);
}

void TouchComposer::touchEndHandler(const UITouchEvent& event)
{
    if (!_touchResponder->tabCancel) release();
    _up(event);
}

void TouchComposer::release()
{
    if (_touchObject) _release(*_touchObject.get());
}

void TouchComposer::destroy()
{
    stop();
    _touchResponder->destroy();
    Object::destroy();
}
