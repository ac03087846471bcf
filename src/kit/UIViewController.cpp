#include "kit/UIViewController.h"

#include "kit/UICalloutViewController.h"
#include "kit/UINavigationController.h"
#include "kit/UIScreen.h"
#include "kit/UISplitViewController.h"

#include <stdexcept>

UIView* UIViewController::view()
{
    if (!_view && !ended()) {
        viewWillLoad();
        loadView();
        if (!ended()) viewDidLoad();
    }
    return _view;
}

void UIViewController::view(Ref<UIView> view)
{
    if (_view) unloadView();
    _view = std::move(view);
    _isViewLoaded = true;
}

void UIViewController::unloadView()
{
    viewWillUnload();
    if (const auto view = std::exchange(_view, nullptr)) view->destroy();
    viewDidUnload();
}

void UIViewController::loadView()
{
    throw std::invalid_argument("You must implement loadView method and should never call super.");
}

void UIViewController::addChildViewController(Ref<UIViewController> child)
{
    doAddChildController(std::move(child));
}

void UIViewController::doAddChildController(Ref<UIViewController> child, std::size_t index)
{
    child->removeFromParentViewController();
    child->willMoveToParentViewController(this);
    _children.insert(_children.begin() + std::min(index, _children.size()), child);
    child->_parent = this;
    UIView* own = view();
    UIView* joining = child->view();
    if (child->_parent != this) return; // it has left again while it loaded
    if (own && joining) {
        own->addChildAt(joining, std::min(index, own->childCount()));
        if (!(joining->autoresizingMask & UIViewAutoresizing::NONE)) {
            own->setNeedsLayout();
            own->layoutIfNeeded();
        }
    }
    if (child->_parent == this) child->didMoveToParentViewController(this);
}

void UIViewController::removeChildViewController(UIViewController* child)
{
    if (!child || child->_parent != this) return;
    const Ref<UIViewController> held = child;
    Object::discard(std::make_shared<Ref<UIViewController>>(held)); // it may go on to destroy itself
    child->willMoveToParentViewController(nullptr);
    std::erase(_children, held);
    child->_parent = nullptr;
    if (child->_view) child->_view->removeFromParent();
    child->didMoveToParentViewController(nullptr);
}

void UIViewController::removeFromParentViewController()
{
    if (_parent) _parent->removeChildViewController(this);
}

UICalloutViewController* UIViewController::calloutViewController()
{
    if (_callout) return _callout.get();
    return _parent ? _parent->calloutViewController() : nullptr;
}

UINavigationController* UIViewController::navigationController()
{
    if (_navigation) return _navigation.get();
    return _parent ? _parent->navigationController() : nullptr;
}

UISplitViewController* UIViewController::splitViewController()
{
    if (_split) return _split.get();
    return _parent ? _parent->splitViewController() : nullptr;
}

void UIViewController::calloutViewController(UICalloutViewController* controller)
{
    _callout = controller;
}

void UIViewController::navigationController(UINavigationController* controller)
{
    _navigation = controller;
}

void UIViewController::splitViewController(UISplitViewController* controller)
{
    _split = controller;
}

void UIViewController::destroy()
{
    if (ended()) return;
    if (_parent)
        throw std::invalid_argument("UIViewController must be removed from its super UIViewController before destroy.");
    const Ref<UIViewController> self = this;
    while (!_children.empty()) {
        const auto child = _children.front();
        removeChildViewController(child);
        child->destroy();
    }
    Object::destroy();
    if (_view) unloadView();
}

void UIViewController::transitionIn(Completion completed, bool viewDidJustAdded)
{
    const double width = navigationController()->view()->frame().width;
    if (view()) view()->x(viewDidJustAdded ? width : -width);
    slideTo(0, std::move(completed));
}

void UIViewController::transitionOut(Completion completed, bool viewWillBeRemoved)
{
    const double width = navigationController()->view()->frame().width;
    slideTo(viewWillBeRemoved ? width : -width, std::move(completed));
}

void UIViewController::slideTo(double x, Completion completed)
{
    if (!view()) return completed();
    stopTweens(view());
    tween(view(), 0.8s).delay(transitionDelay()).to(prop::x, x).ease(ease::quintOut).then(this, std::move(completed));
}

void UIViewController::transitionForcedComplete()
{
    if (_view) completeTweens(_view);
}

void UIViewController::rotate(const std::string& orientation, void (UIViewController::*hook)(const std::string&))
{
    if (shouldAutorotateToInterfaceOrientation(orientation)) (this->*hook)(orientation);
    for (const auto& child : std::vector(_children)) child->rotate(orientation, hook);
}

void UIViewController::attemptRotationToDeviceOrientation()
{
    rotate(UIScreen::orientation(), &UIViewController::willRotateToInterfaceOrientation);
    rotate(UIScreen::orientation(), &UIViewController::didRotateToInterfaceOrientation);
}
