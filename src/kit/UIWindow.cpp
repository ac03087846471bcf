#include "kit/UIWindow.h"

#include "display/Stage.h"
#include "kit/UICalloutViewController.h"
#include "kit/UIWindowController.h"

UIWindow::UIWindow(UIWindowController* controller) : _controller(controller), _stage2d(make<Container>())
{
    Stage::native()->addChild(_stage2d);
}

void UIWindow::rootViewController(Ref<UIViewController> controller)
{
    if (const auto previous = std::exchange(_rootViewController, nullptr)) {
        previous->removeFromParentViewController();
        previous->destroy();
    }
    _rootViewController = controller;
    if (!controller) return;
    _controller->addChildViewController(controller);
    _controller->calloutViewController()->setRootView(controller->view());
    addChildAt(controller->view(), 0);
}

void UIWindow::draw(Renderer& renderer)
{
    UIView2D::count = 0;
    UIView::draw(renderer);
}

void UIWindow::destroy()
{
    _stage2d->destroy();
    UIView::destroy();
}
