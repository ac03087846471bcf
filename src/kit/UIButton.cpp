#include "kit/UIButton.h"

namespace {
/// The part of a skin that takes touches: its child named "hit", or all of it.
Node* hitPart(Container* skin)
{
    for (const auto& child : skin->children())
        if (child->name() == "hit") return child;
    return skin;
}
}

UIButton::UIButton(Ref<Container> skin) : SkinHolderComponent(skin), _hit(hitPart(skin)), _pointer(_hit)
{
    if (_hit.get() != skin.get()) {
        skin->touchable(false);
        addChild(_hit);
    }
    const auto listen = [this](Signal<>& signal, bool& state, bool value) {
        signal.add(this, [this, &state, value] {
            state = value;
            pointerChanged();
        });
    };
    listen(_pointer.entered, _isOver, true);
    listen(_pointer.left, _isOver, false);
    listen(_pointer.left, _mouseIsDown, false);
    listen(_pointer.pressed, _mouseIsDown, true);
    listen(_pointer.released, _mouseIsDown, false);
}
