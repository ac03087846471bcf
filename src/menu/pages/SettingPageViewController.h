#pragma once

#include "menu/pages/MainNavigationController.h"

/// A page of the menu. Its title bar slides in with it and vanishes when it leaves. Most pages stand on
/// TitledPageViewController, which does what is shown here by itself.
///
///     void ShopViewController::transitionIn(Completion completed, bool viewDidJustAdded)
///     {
///         showNavigationBar(words.shop, true, {this, [this] { popToWorldView(); }}, true);
///         SettingPageViewController::transitionIn(std::move(completed), viewDidJustAdded);
///     }
class SettingPageViewController : public UIViewController {
public:
    /// Gives the page a title bar without a sort button. A page does it each time it comes in.
    void showNavigationBar(const std::string& label, bool showBackButton = true, Callback<> backButtonFunction = {},
                           bool isBackToWorld = false);

    void transitionIn(Completion completed, bool viewDidJustAdded) override;
    void transitionOut(Completion completed, bool viewWillBeRemoved) override;

    /// Makes the page's view, with this in the room below a title bar.
    void showBelowTitle(UIView* content);

    void freezBackButton();
    void unfreezBackButton();

    /// Ways back: to the page below, to the lowest one, to the world map.
    void popView();
    void popToRootView();
    void popToWorldView();

    void destroy() override;

protected:
    /// Takes touches from the bottom menu and the energy icon, or gives them back. They come back when the page ends.
    void freezeMenu(bool value);

    /// The stack of pages and the page's title bar, once it has shown one.
    Weak<MainNavigationController> navigation;
    Weak<NavigationBar> navigationBar;

private:
    bool _freezesMenu = false;
};
