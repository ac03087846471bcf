#include "menu/pages/SettingPageViewController.h"

#include "menu/pages/FreezButtonCommand.h"
#include "menu/pages/PageMeasures.h"
#include "menu/pages/PageModel.h"
#include "menu/pages/WorldMapCommands.h"

void SettingPageViewController::showNavigationBar(const std::string& label, bool showBackButton,
                                                  Callback<> backButtonFunction, bool isBackToWorld)
{
    navigation = static_cast<MainNavigationController*>(navigationController());
    navigation->showNavigationBar(label, showBackButton, false, std::move(backButtonFunction), {}, isBackToWorld);
    navigationBar = navigation->navigationTitleBar();
}

void SettingPageViewController::transitionIn(Completion completed, bool viewDidJustAdded)
{
    const auto arrive = [this](Node* node) -> Tween& {
        return tween(node, 0.8s).delay(transitionDelay()).ease(ease::quintOut);
    };
    view()->visible(true);
    if (!navigationBar) return completed();

    stopTweens(navigationBar.get());
    navigationBar->visible(true);
    navigationBar->x(-navigationBar->width());
    arrive(navigationBar.get()).to(prop::x, 0);

    stopTweens(view());
    if (viewDidJustAdded)
        view()->x(view()->width());
    else
        view()->alpha(0);
    arrive(view()).to(prop::x, 0).to(prop::alpha, 1).then(this, std::move(completed));
}

void SettingPageViewController::transitionOut(Completion completed, bool viewWillBeRemoved)
{
    if (navigation) navigation->clearNavigationBar();
    auto& leaving = tween(view(), 0.8s).delay(transitionDelay()).ease(ease::quintOut);
    if (viewWillBeRemoved) {
        view()->visible(false);
        leaving.then(this, std::move(completed));
        return;
    }
    leaving.to(prop::x, -view()->width()).to(prop::alpha, 0).then(this, [this, completed] {
        view()->x(0);
        view()->alpha(1);
        completed();
    });
}

void SettingPageViewController::showBelowTitle(UIView* content)
{
    const auto area = make<UIView>();
    area->addChild(content);
    content->initWithFrame(PageMeasures::PAGE_RECT_WITHNAV);
    content->clipsToBounds(true);
    content->y(PageMeasures::HEAD_WITH_NAV_HEIGHT);
    view(area->initWithFrame(PageMeasures::PAGE_RECT));
}

void SettingPageViewController::freezeMenu(bool value)
{
    _freezesMenu = value;
    make<FreezButtonCommand>(value)->exec();
}

void SettingPageViewController::freezBackButton()
{
    if (navigation) navigation->freezBackButton();
}

void SettingPageViewController::unfreezBackButton()
{
    if (navigation) navigation->unfreezBackButton();
}

void SettingPageViewController::popView()
{
    navigationController()->popViewControllerAnimated();
}

void SettingPageViewController::popToRootView()
{
    navigationController()->popToRootViewControllerAnimated();
}

void SettingPageViewController::popToWorldView()
{
    make<ClosePageBacktoWorldCommand>()->exec();
    PageModel::getInstance().changePage(PageModel::PAGE_WORLD);
}

void SettingPageViewController::destroy()
{
    if (_freezesMenu) freezeMenu(false);
    UIViewController::destroy();
}
