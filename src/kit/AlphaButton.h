#pragma once

#include "kit/UIButton.h"

/// Fades its skin under the pointer, and more while it is pressed.
class AlphaButton : public UIButton {
public:
    explicit AlphaButton(Ref<Container> skin);

    double rollOverAlpha = 0.6;

    using UIButton::enabled;
    using UIButton::focus;

    /// A disabled button shows its skin in full and does not fade.
    void enabled(bool value) override;

    /// A focused button stays faint whatever the pointer does.
    void focus(bool value) override;

protected:
    void pointerChanged() override;

private:
    void show(double alpha, bool easing);

    double _target = 1;
    bool _easing = true;
};
