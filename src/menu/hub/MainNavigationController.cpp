#include "menu/hub/MainNavigationController.h"

#include "menu/hub/MainSettingViewController.h"

void MainNavigationController::initNavigationBar(NavigationBarViewController* stoneBar)
{
    _stoneBar = stoneBar;
}

void MainNavigationController::addSettingFrame(SettingFrameViewController* frame)
{
    _frame = frame;
}

void MainNavigationController::addWorldMap(WorldMapViewController* map)
{
    _map = map;
}

void MainNavigationController::showNavigationBar(const std::string& label, bool showBackButton, bool showSortButton,
                                                 Callback<> backButtonFunction, Callback<> sortButtonFunction,
                                                 bool isBackToWorld)
{
    _titleBar = make<NavigationBar>(showBackButton, showSortButton, std::move(backButtonFunction),
                                    std::move(sortButtonFunction), isBackToWorld);
    _titleBar->changeLabelByString(label);
    _titleBar->y(MainSettingViewController::HEAD_HEIGHT);
    _stoneBar->view()->addChild(_titleBar);
}

void MainNavigationController::clearNavigationBar()
{
    if (_titleBar) _titleBar->destroy();
}

void MainNavigationController::backButtonTouchable(bool value)
{
    if (_titleBar) _titleBar->backTouchComposer->touchObject()->touchable(value);
}
