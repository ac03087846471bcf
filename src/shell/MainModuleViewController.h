#pragma once

#include "kit/UIViewController.h"

/// A part of the program that takes the whole screen: the login, the menu, a battle. It fades in once the last one has
/// faded out.
class MainModuleViewController : public UIViewController {
public:
    UITransitionFlow transitionFlow() const override { return UITransitionFlow::AFTER; }
    void transitionIn(Completion completed, bool viewDidJustAdded) override;
    void transitionOut(Completion completed, bool viewWillBeRemoved) override;

private:
    void fade(double alpha, Completion completed);
};
