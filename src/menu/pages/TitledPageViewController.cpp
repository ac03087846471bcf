#include "menu/pages/TitledPageViewController.h"

void TitledPageViewController::showTitle()
{
    _hasTitle = true;
    showNavigationBar(title(), true, {this, [this] { back(); }}, isBackToWorld());
}

void TitledPageViewController::transitionIn(Completion completed, bool viewDidJustAdded)
{
    showTitle();
    SettingPageViewController::transitionIn(std::move(completed), viewDidJustAdded);
}

void TitledPageViewController::viewDidAppear(bool animated)
{
    if (!_hasTitle) showTitle();
    _hasTitle = false;
    SettingPageViewController::viewDidAppear(animated);
}

void TitledPageViewController::back()
{
    if (isBackToWorld())
        popToWorldView();
    else
        popView();
}

void TitledPageViewController::replaceWith(Ref<UIViewController> page)
{
    const Ref<UIViewController> self(this);
    if (navigation) navigation->clearNavigationBar();
    navigationController()->changeViewController(std::move(page));
    destroy();
}

void TitledPageViewController::goTo(Ref<UIViewController> page)
{
    navigationController()->swapRootViewControllerAnimated(std::move(page));
}
