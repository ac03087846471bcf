#pragma once

#include "display/Node.h"
#include "kit/UITouchResponder.h"

/// Makes any object a button.
///
///     make<TouchComposer>(icon)->initAsAlphaButton()->click(this, [this] { openShop(); });
///
/// A function gets the touch event, or nothing if it takes nothing; a later one replaces the earlier. The object keeps
/// its composer until it ends or the composer is stopped.
class TouchComposer : public Object {
public:
    explicit TouchComposer(Node* touchObject, bool autoStart = true);

    /// Takes touches, or takes no more of them.
    void start();
    void stop();

    /// Half transparent while pressed.
    TouchComposer* initAsAlphaButton();

    /// Effects for the press and for its end; they get the object.
    template <class Press, class Release>
    TouchComposer* initAsButtonWithBehavior(Object* owner, Press startTouchEffect, Release cancelTouchEffect)
    {
        _press = {owner, std::move(startTouchEffect)};
        _release = {owner, std::move(cancelTouchEffect)};
        return this;
    }

    /// A tap: a touch that ends on the object and never went far.
    template <class F>
    TouchComposer* click(Object* owner, F function)
    {
        _click = {owner, std::move(function)};
        return this;
    }
    template <class F>
    TouchComposer* mouseDown(Object* owner, F function)
    {
        _down = {owner, std::move(function)};
        return this;
    }
    /// The end of every touch that began on the object.
    template <class F>
    TouchComposer* mouseUp(Object* owner, F function)
    {
        _up = {owner, std::move(function)};
        return this;
    }
    template <class F>
    TouchComposer* mouseMove(Object* owner, F function)
    {
        _move = {owner, std::move(function)};
        return this;
    }
    void removeClick() { _click = {}; }
    void removeMouseDown() { _down = {}; }
    void removeMouseUp() { _up = {}; }
    void removeMouseMove() { _move = {}; }

    UITouchResponder* touchResponder() const { return _touchResponder; }
    Node* touchObject() const { return _touchObject.get(); }

    void destroy() override;
    void dispose() { destroy(); }

    /// While it is set, a touch that begins shows no press and calls no mouseDown function, on any object.
    inline static bool multitouch = false;

protected:
    virtual void touchBeganHandler(const UITouchEvent& event);
    virtual void touchEndHandler(const UITouchEvent& event);
    virtual void touchTabHandler(const UITouchEvent& event) { _click(event); }
    virtual void touchTabCancelHandler(const UITouchEvent&) { release(); }
    virtual void touchMoveHandler(const UITouchEvent& event) { _move(event); }

    /// Runs the effect for the end of a press.
    void release();

private:
    using Function = Callback<const UITouchEvent&>;
    using Effect = Callback<Node&>;

    Weak<Node> _touchObject;
    Ref<UITouchResponder> _touchResponder;
    Callback<const Touch&> _touches;
    Function _down, _up, _click, _move;
    Effect _press, _release;
};
