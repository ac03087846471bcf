#pragma once

#include "display/Clickable.h"
#include "kit/PointerEvents.h"
#include "kit/SkinHolderComponent.h"

/// A skin that knows what the pointer does to it. A child of the skin named "hit" is the only part that takes touches.
class UIButton : public SkinHolderComponent, public Clickable {
public:
    explicit UIButton(Ref<Container> skin);

    bool enabled() const override { return _hit->touchable(); }
    virtual void enabled(bool value) { _hit->touchable(value); }

    bool focus() const { return _focus; }
    virtual void focus(bool value) { _focus = value; }

    Signal<>& clicked() { return _pointer.clicked; }

protected:
    bool mouseIsDown() const { return _mouseIsDown; }
    bool isOver() const { return _isOver; }

    /// The pointer has come, gone, pressed or let go.
    virtual void pointerChanged() {}

private:
    Ref<Node> _hit;
    PointerEvents _pointer;
    bool _focus = false;
    bool _mouseIsDown = false;
    bool _isOver = false;
};
