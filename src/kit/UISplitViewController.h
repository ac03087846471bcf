#pragma once

#include "kit/UIViewController.h"

/// Shows one part of a plane on which its children lie side by side, and pans from one to another.
class UISplitViewController : public UIViewController {
public:
    /// Lays the child on the plane.
    void addChildViewController(Ref<UIViewController> child) override;

    /// Pans until the child is in view, then calls the function.
    void showViewControllerAnimated(UIViewController* controller, bool animated = true, Callback<> callback = {});

    bool isBetweenTransition() const { return _animating; }

    using UIViewController::splitViewController;
    UISplitViewController* splitViewController() override { return this; }

protected:
    void loadView() override;
    void viewDidLoad() override;

private:
    Point placeFor(UIViewController* controller);

    Ref<UIViewController> _container; ///< the plane
    bool _animating = false;
};
