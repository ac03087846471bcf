#pragma once

#include "api/NotificationAPI.h"
#include "menu/frame/SettingFrameViewController.h"
#include "menu/pages/MainNavigationController.h"
#include "menu/pages/NavigationBarViewController.h"
#include "menu/pages/PageModel.h"
#include "menu/quests/WorldMapViewController.h"
#include "shell/MainModuleViewController.h"

/// The menu: all that the player sees between two battles. From the bottom up: the world map, the stack of pages, the
/// stone bar with the title bars, the frame with the player's status and the bottom menu.
///
/// Pages are opened through PageModel. What else a page may need, it finds through its navigation controller.
class MainSettingViewController final : public MainModuleViewController {
public:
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

    void showNotifications();

    /// The player's record may not be the server's any more: another device has changed it, or an answer got lost. The
    /// menu asks for it unseen until it has it, and a page that shows cards begins anew if they are others.
    void checkPlayer();
    void checkCards();
    void checkLater();
    bool showsCards() const;

    void startTutorial();
    void startFirstBattle();
    void startBattle();
    void teachEpisodes();
    void offerUnfinishedBattle();
    void adviseAfterDefeat();

    const std::string _initialPageID;
    Ref<PageModel> _model;
    Ref<WorldMapViewController> _map;
    Ref<MainNavigationController> _pages;
    Ref<NavigationBarViewController> _stoneBar;
    Ref<SettingFrameViewController> _frame;
    Ref<NotificationAPI> _notifications;
    Value _pageParam;         ///< with which the lowest page was opened
    bool _isAnimate = false;  ///< the stone bar moves
    bool _isChecking = false; ///< the player's record is asked for, or will be soon
};
