#pragma once

#include "kit/UIViewController.h"

class UIWindowController;

/// The root of all views. It is scaled so that the screen is as many points wide as the design.
class UIWindow final : public UIView {
public:
    explicit UIWindow(UIWindowController* controller);

    /// The layer above the game on which views show their overlays.
    Container* stage2d() const { return _stage2d; }

    /// The controller whose view fills the window, below all sheets. Setting another one destroys it.
    UIViewController* rootViewController() const { return _rootViewController; }
    void rootViewController(Ref<UIViewController> controller);

    void destroy() override;

protected:
    void draw(Renderer& renderer) override;

private:
    UIWindowController* _controller;
    Ref<Container> _stage2d;
    Ref<UIViewController> _rootViewController;
};
