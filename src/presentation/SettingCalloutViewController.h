#pragma once

#include "kit/UICalloutViewController.h"

/// Presents the game's popups. The application has one over all its modules; the summoning, which fills the screen,
/// derives from it.
class SettingCalloutViewController : public UICalloutViewController {
public:
    using UICalloutViewController::UICalloutViewController;

protected:
    /// All popups dim the screen alike, whatever they ask for.
    void showDimLayer(UIColor& dim, double) override { tween(&dim, 0.3s).to(prop::alpha, 0.75).ease(ease::quintOut); }
};
