#include "kit/AlphaButton.h"

AlphaButton::AlphaButton(Ref<Container> skin) : UIButton(std::move(skin))
{
    eachFrame().add(this, [this] {
        if (_easing) this->skin()->alpha(this->skin()->alpha() + (_target - this->skin()->alpha()) * 0.4);
    });
}

void AlphaButton::show(double alpha, bool easing)
{
    skin()->alpha(alpha);
    _easing = easing;
}

void AlphaButton::enabled(bool value)
{
    UIButton::enabled(value);
    show(1, value);
}

void AlphaButton::focus(bool value)
{
    if (value == focus()) return;
    UIButton::focus(value);
    show(value ? 0.4 : 1, !value);
}

void AlphaButton::pointerChanged()
{
    _target = !isOver() ? 1 : mouseIsDown() ? rollOverAlpha - 0.2 : rollOverAlpha;
}
