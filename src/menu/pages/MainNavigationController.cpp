#include "menu/pages/MainNavigationController.h"

#include "menu/pages/NavigationBarViewController.h"
#include "menu/pages/PageMeasures.h"

void MainNavigationController::initNavigationBar(NavigationBarViewController* stoneBar)
{
    _stoneBar = stoneBar;
}

void MainNavigationController::addSettingFrame(Weak<SettingFrameViewController> frame)
{
    _frame = std::move(frame);
}

void MainNavigationController::addWorldMap(Weak<WorldMapViewController> map)
{
    _map = std::move(map);
}

void MainNavigationController::showNavigationBar(const std::string& label, bool showBackButton, bool showSortButton,
                                                 Callback<> backButtonFunction, Callback<> sortButtonFunction,
                                                 bool isBackToWorld)
{
    _titleBar = make<NavigationBar>(showBackButton, showSortButton, std::move(backButtonFunction),
                                    std::move(sortButtonFunction), isBackToWorld);
    _titleBar->changeLabelByString(label);
    _titleBar->y(PageMeasures::HEAD_HEIGHT);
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
