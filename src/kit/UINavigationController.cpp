#include "kit/UINavigationController.h"

#include "kit/UIScreen.h"

#include <algorithm>
#include <stdexcept>

void UINavigationController::loadView()
{
    const auto view = make<UIView>();
    view->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    this->view(view->initWithFrame(UIScreen::applicationFrame()));
}

UINavigationController* UINavigationController::initWithRootViewController(Ref<UIViewController> controller,
                                                                           bool animated)
{
    pushViewControllerAnimated(std::move(controller), animated);
    return this;
}

void UINavigationController::pushViewControllerAnimated(Ref<UIViewController> controller, bool animated)
{
    if (isBetweenTransition()) return;
    const Ref<UIViewController> top = currentViewController();
    viewControllers.push_back(controller);
    change(top, controller, true, animated);
}

void UINavigationController::popViewControllerAnimated(bool animated)
{
    if (isBetweenTransition()) return;
    // A page below may have ended by itself meanwhile.
    for (std::size_t below = viewControllers.size(); below-- > 1;)
        if (UIViewController* next = viewControllers[below - 1]; !next->ended())
            return change(currentViewController(), next, false, animated);
}

void UINavigationController::popToRootViewControllerAnimated(bool animated)
{
    popToViewController(rootViewController(), animated);
}

void UINavigationController::popToViewController(UIViewController* controller, bool animated)
{
    if (isBetweenTransition()) return;
    if (!controller || placeOf(controller) == viewControllers.size())
        throw std::invalid_argument("There is no viewController.");
    if (controller != currentViewController()) change(currentViewController(), controller, false, animated);
}

void UINavigationController::swapRootViewControllerAnimated(Ref<UIViewController> controller, bool animated)
{
    if (!controller) throw std::invalid_argument("There is no viewController.");
    if (isBetweenTransition()) {
        if (_waiting && _waiting != controller) _waiting->destroy();
        _waiting = controller;
        _waitingAnimated = animated;
        return;
    }
    if (viewControllers.empty()) return pushViewControllerAnimated(controller, animated);
    if (controller == currentViewController()) return;
    std::erase(viewControllers, controller);
    viewControllers.insert(viewControllers.begin(), controller);
    change(currentViewController(), controller, false, animated);
}

void UINavigationController::changeViewController(Ref<UIViewController> child)
{
    if (viewControllers.empty()) return;
    forceTransitionComplete();
    const Ref<UIViewController> top = currentViewController();
    if (!top->ended()) top->viewWillDisappear(false);
    removeChildViewController(top);
    if (!top->ended()) top->viewDidDisappear(false);
    std::erase(viewControllers, top);
    child->viewWillAppear(false);
    addChildViewController(child);
    viewControllers.push_back(child);
    child->viewDidAppear(false);
}

std::size_t UINavigationController::placeOf(const UIViewController* controller) const
{
    return std::find(viewControllers.begin(), viewControllers.end(), controller) - viewControllers.begin();
}

void UINavigationController::change(UIViewController* from, UIViewController* to, bool isPush, bool animated)
{
    if (!animated) return changeAtOnce(from, to, isPush);

    const UITransitionFlow flow = to->transitionFlow();
    _change.emplace(from, to, isPush, flow);
    const auto expect = [this](UIViewController* controller) {
        if (controller) _change->movements.push_back({controller, {this, [=, this] { moved(controller); }}});
    };
    if (flow == UITransitionFlow::BEFORE) {
        expect(to);
        expect(from);
        return moveIn();
    }
    expect(from);
    expect(to);
    if (from) moveOut();
    if (!from || flow == UITransitionFlow::CROSS) moveIn();
}

void UINavigationController::changeAtOnce(UIViewController* from, UIViewController* to, bool isPush)
{
    const Ref<UIViewController> outgoing = from, incoming = to;
    to->viewWillAppear(false);
    addChildViewController(to);
    if (from && !from->ended()) from->viewWillDisappear(false);
    if (!isPush) {
        clearViewControllers(placeOf(to));
    }
    else if (from) {
        removeChildViewController(from);
        if (!from->ended()) from->viewDidDisappear(false);
    }
    to->viewDidAppear(false);
}

UIViewController::Completion UINavigationController::finishing(UIViewController* controller)
{
    for (const auto& movement : _change->movements)
        if (movement.controller == controller) return [finished = movement.finished]() mutable { finished.finish(); };
    return [] {};
}

void UINavigationController::moveOut()
{
    const Ref<UIViewController> from = _change->from;
    const auto finished = finishing(from);
    if (from->ended()) return finished();
    const bool removed = !_change->isPush;
    from->viewWillDisappear(true);
    from->transitionOut(finished, removed);
}

void UINavigationController::moveIn()
{
    const Ref<UIViewController> to = _change->to;
    const auto finished = finishing(to);
    const bool added = _change->isPush;
    to->viewWillAppear(true);
    addChildViewController(to);
    to->transitionIn(finished, added);
}

void UINavigationController::moved(UIViewController* controller)
{
    if (!_change) return;
    std::erase_if(_change->movements, [=](const Movement& movement) { return movement.controller == controller; });
    if (_change->movements.empty()) return transitionEnd();
    if (_change->flow == UITransitionFlow::AFTER && controller == _change->from) moveIn();
    if (_change->flow == UITransitionFlow::BEFORE && controller == _change->to) moveOut();
}

void UINavigationController::transitionEnd()
{
    const auto from = _change->from, to = _change->to;
    const bool isPush = _change->isPush;
    _change.reset();
    if (!isPush) {
        clearViewControllers(placeOf(to));
    }
    else if (from) {
        removeChildViewController(from);
        if (!from->ended()) from->viewDidDisappear(true);
    }
    if (!to->ended()) to->viewDidAppear(true);
    if (const auto next = std::exchange(_waiting, nullptr)) swapRootViewControllerAnimated(next, _waitingAnimated);
}

void UINavigationController::clearViewControllers(std::size_t currentid)
{
    std::vector<Ref<UIViewController>> leaving;
    while (viewControllers.size() > currentid + 1) {
        leaving.push_back(viewControllers.back());
        viewControllers.pop_back();
    }
    for (const auto& controller : leaving) {
        controller->removeFromParentViewController();
        if (!controller->ended()) controller->viewDidDisappear(true);
        controller->destroy();
    }
}

void UINavigationController::forceTransitionComplete()
{
    for (std::size_t left = _change ? _change->movements.size() : 0; left > 0 && _change; --left) {
        auto movement = _change->movements.front();
        movement.controller->transitionForcedComplete();
        movement.finished.finish();
    }
}

void UINavigationController::removeChildViewController(UIViewController* child)
{
    UIViewController::removeChildViewController(child);
    // Who leaves on the way has arrived.
    if (!_change) return;
    for (auto movement : std::vector(_change->movements))
        if (movement.controller == child) movement.finished.finish();
}

void UINavigationController::destroy()
{
    if (!ended() && !parentViewController()) {
        _change.reset();
        if (const auto waiting = std::exchange(_waiting, nullptr)) waiting->destroy();
        for (const auto& controller : std::exchange(viewControllers, {})) {
            controller->removeFromParentViewController();
            if (!controller->ended()) controller->viewDidDisappear(false);
            controller->destroy();
        }
    }
    UIViewController::destroy();
}
