#pragma once

#include "kit/UINavigationController.h"
#include "menu/pages/NavigationBar.h"

class NavigationBarViewController;
class SettingFrameViewController;
class WorldMapViewController;

/// The menu's stack of pages, with the title bar of the one on top. It also leads the pages to what lies around them.
class MainNavigationController : public UINavigationController {
public:
    /// Called once, by the menu.
    void initNavigationBar(NavigationBarViewController* stoneBar);
    void addSettingFrame(Weak<SettingFrameViewController> frame);
    void addWorldMap(Weak<WorldMapViewController> map);

    using UINavigationController::rootViewController;

    /// Shows a new title bar. One that was shown before stays where it is unless it was cleared.
    void showNavigationBar(const std::string& label, bool showBackButton = true, bool showSortButton = true,
                           Callback<> backButtonFunction = {}, Callback<> sortButtonFunction = {},
                           bool isBackToWorld = false);
    void clearNavigationBar();

    /// The title bar shown last, also after it was cleared.
    NavigationBar* navigationTitleBar() const { return _titleBar; }

    void freezBackButton() { backButtonTouchable(false); }
    void unfreezBackButton() { backButtonTouchable(true); }

    /// The frame around the pages. What is added to its view lies above the status bar.
    SettingFrameViewController* uiController() const { return _frame.get(); }
    WorldMapViewController* mapController() const { return _map.get(); }

private:
    void backButtonTouchable(bool value);

    Ref<NavigationBar> _titleBar;
    Weak<NavigationBarViewController> _stoneBar;
    Weak<SettingFrameViewController> _frame;
    Weak<WorldMapViewController> _map;
};
