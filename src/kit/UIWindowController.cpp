#include "kit/UIWindowController.h"

#include "kit/UICalloutViewController.h"
#include "kit/UIScreen.h"
#include "kit/UIWindow.h"

UIWindow* UIWindowController::window()
{
    return static_cast<UIWindow*>(view());
}

void UIWindowController::loadView()
{
    view(make<UIWindow>(this)->initWithFrame(UIScreen::applicationFrame()));
}

void UIWindowController::viewDidLoad()
{
    const auto callout = make<UICalloutViewController>();
    calloutViewController(callout);
    addChildViewController(callout);
}
