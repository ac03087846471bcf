#pragma once

#include "api/NotificationAPI.h"
#include "kit/MainScreen.h"
#include "menu/hub/MainNavigationController.h"
#include "menu/hub/NavigationBarViewController.h"
#include "menu/hub/PageModel.h"
#include "menu/hub/SettingFrameViewController.h"
#include "menu/quests/WorldMapViewController.h"
#include "shell/MainModuleViewController.h"

/// The menu: all that the player sees between two battles. From the bottom up: the world map, the stack of pages, the
/// stone bar with the title bars, the frame with the player's status and the bottom menu.
///
/// Pages are opened through PageModel. What else a page may need, it finds through its navigation controller.
class MainSettingViewController final : public MainModuleViewController {
public:
    static constexpr double HEAD_HEIGHT = 147;          ///< the status bar
    static constexpr double HEAD_WITH_NAV_HEIGHT = 205; ///< with a title bar below it
    static constexpr double BOTTOM_HEIGHT = 142;        ///< the bottom menu
    static constexpr double NAV_HEIGHT = 138;

    /// The room for a page, without and with a title bar.
    static constexpr CGRect PAGE_RECT{MainScreen::FRAME_FIX.width,
                                      MainScreen::FRAME_FIX.height - HEAD_HEIGHT - BOTTOM_HEIGHT};
    static constexpr CGRect PAGE_RECT_WITHNAV{MainScreen::FRAME_FIX.width,
                                              MainScreen::FRAME_FIX.height - HEAD_WITH_NAV_HEIGHT - BOTTOM_HEIGHT};

    /// Opens a page first, or the world map.
    explicit MainSettingViewController(std::string initialPageID = {}) : _initialPageID(std::move(initialPageID)) {}

    using UIViewController::navigationController;
    UINavigationController* navigationController() override { return _pages; }

    /// Whether the frame takes touches.
    void freezMenu() { _frame->view()->touchable(false); }
    void unfreezMenu() { _frame->view()->touchable(true); }

    void destroy() override;

protected:
    void loadView() override;
    void viewDidLoad() override;

private:
    void changePage(std::string_view pageID, const Value& param);
    void openWorld();
    bool isOnWorldMap() const;
    void swapToPage(Ref<UIViewController> page, bool animated);
    void stoneBarMoved();
    bool mayGoToQuest();

    void askForNotifications();
    void showNotifications();

    void startTutorial();
    void startFirstBattle();
    void startBattle();
    void tellMissing();
    void teachEpisodes();
    void offerUnfinishedBattle();

    const std::string _initialPageID;
    Ref<PageModel> _model;
    Ref<WorldMapViewController> _map;
    Ref<MainNavigationController> _pages;
    Ref<NavigationBarViewController> _stoneBar;
    Ref<SettingFrameViewController> _frame;
    Ref<NotificationAPI> _notifications;
    bool _isAnimate = false; ///< the stone bar moves
};
