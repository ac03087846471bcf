#include "kit/UINavigationController.h"

#include "base/Promise.h"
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
    if (isBetweenTransition() || viewControllers.empty()) return;
    if (UIViewController* next = nearestBelow(viewControllers.size() - 1))
        change(currentViewController(), next, false, animated);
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
    const auto waiting = std::exchange(_waiting, nullptr); // its turn comes after this change
    forceTransitionComplete();
    _waiting = waiting;
    const Ref<UIViewController> top = currentViewController();
    _change = Change{top, child, true, false}; // so that the hooks can't begin another one
    if (!top->ended()) top->viewWillDisappear(false);
    removeChildViewController(top);
    if (!top->ended()) top->viewDidDisappear(false);
    if (!isComing(child)) return;
    std::erase(viewControllers, top);
    viewControllers.push_back(child);
    change(nullptr, child, true, false);
}

std::size_t UINavigationController::placeOf(const UIViewController* controller) const
{
    return std::find(viewControllers.begin(), viewControllers.end(), controller) - viewControllers.begin();
}

/// The next screen below a place. Screens may have ended by themselves meanwhile.
UIViewController* UINavigationController::nearestBelow(std::size_t place) const
{
    while (place-- > 0)
        if (!viewControllers[place]->ended()) return viewControllers[place];
    return nullptr;
}

/// Hooks may end a screen or take it elsewhere.
bool UINavigationController::isHere(const UIViewController* controller) const
{
    return !controller->ended() && controller->parentViewController() == this;
}

void UINavigationController::change(UIViewController* from, UIViewController* to, bool isPush, bool animated)
{
    _change = Change{from, to, isPush, animated};
    if (!animated) return changeAtOnce();

    _hold.emplace("transition", InputHold::everything);
    const auto expect = [this](UIViewController* controller) {
        if (controller) _change->movements.push_back({controller, {this, [=, this] { moved(controller); }}});
    };
    const UITransitionFlow flow = to->transitionFlow();
    if (flow == UITransitionFlow::BEFORE) {
        expect(to);
        expect(from);
        return moveIn();
    }
    expect(from);
    expect(to);
    if (from) moveOut();
    if (isComing(to) && (!from || flow == UITransitionFlow::CROSS)) moveIn();
}

void UINavigationController::changeAtOnce()
{
    const Ref<UIViewController> from = _change->from, to = _change->to;
    if (enter()) {
        if (!_change->isPush) arriveAtOnce(to);
        _change->fromLeaves = from && !from->ended();
        if (_change->fromLeaves) from->viewWillDisappear(false);
    }
    if (isComing(to)) transitionEnd();
}

/// Puts a screen where its own way in ends: the last way out has left it elsewhere.
void UINavigationController::arriveAtOnce(UIViewController* controller)
{
    controller->transitionIn([] {}, false);
    controller->transitionForcedComplete();
}

UIViewController::Completion UINavigationController::finishing(UIViewController* controller)
{
    for (const auto& movement : _change->movements)
        if (movement.controller == controller)
            return promise({this, [=, this, finished = movement.finished](bool isCutShort) mutable {
                                if (isCutShort && finished && isComing(controller)) arriveAtOnce(controller);
                                finished.finish();
                            }});
    return [] {};
}

void UINavigationController::moveOut()
{
    const Ref<UIViewController> from = _change->from;
    const bool removed = !_change->isPush;
    const auto finished = finishing(from);
    if (isHere(from)) {
        _change->fromLeaves = true;
        from->viewWillDisappear(true);
    }
    if (!isHere(from)) return finished();
    from->transitionOut(finished, removed);
}

void UINavigationController::moveIn()
{
    const Ref<UIViewController> to = _change->to;
    const bool added = _change->isPush;
    const auto finished = finishing(to);
    if (enter()) return to->transitionIn(finished, added);
    finished();
    giveUp(to);
}

/// Adds the new screen. False when its own hooks have taken it away again.
bool UINavigationController::enter()
{
    const Ref<UIViewController> to = _change->to;
    to->viewWillAppear(_change->animated);
    if (isComing(to) && !to->ended()) addChildViewController(to);
    return isComing(to) && isHere(to);
}

void UINavigationController::moved(UIViewController* controller)
{
    if (!_change) return;
    std::erase_if(_change->movements, [=](const Movement& movement) { return movement.controller == controller; });
    if (_change->movements.empty()) return transitionEnd();
    const UITransitionFlow flow = _change->to->transitionFlow();
    if (flow == UITransitionFlow::AFTER && controller == _change->from) moveIn();
    if (flow == UITransitionFlow::BEFORE && controller == _change->to) moveOut();
}

/// Nobody waits for the rest of a change whose new screen has gone.
void UINavigationController::giveUp(UIViewController* controller)
{
    after(0s, this, [this, to = Ref(controller)] {
        if (isComing(to)) forceTransitionComplete();
    });
}

void UINavigationController::transitionEnd()
{
    const Change over = *std::exchange(_change, std::nullopt);
    _hold.reset();
    if (!isHere(over.to)) {
        turnBack(over);
    }
    else {
        if (!over.isPush) {
            clearViewControllers(placeOf(over.to));
        }
        else if (over.from) {
            removeChildViewController(over.from);
            if (!over.from->ended()) over.from->viewDidDisappear(over.animated);
        }
        if (isHere(over.to) && !_change) over.to->viewDidAppear(over.animated);
    }
    if (const auto next = std::exchange(_waiting, nullptr)) swapRootViewControllerAnimated(next, _waitingAnimated);
}

/// The new screen has ended itself on its way in. A pop goes on to the one below; otherwise the old one comes back.
void UINavigationController::turnBack(const Change& failed)
{
    Ref<UIViewController> next = nearestBelow(placeOf(failed.to));
    std::erase(viewControllers, failed.to);
    if (!next) next = failed.from;
    if (!next || next->ended() || (next == failed.from && !failed.fromLeaves)) return;
    change(failed.fromLeaves ? nullptr : failed.from.get(), next, false, false);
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
    if (!_change) return;
    for (auto movement : std::vector(_change->movements))
        if (movement.controller == child) {
            if (isComing(child)) giveUp(child);
            movement.finished.finish(); // nobody waits for a screen that has left on its way
        }
}

void UINavigationController::destroy()
{
    if (!ended() && !parentViewController()) {
        _change.reset();
        _hold.reset();
        if (const auto waiting = std::exchange(_waiting, nullptr)) waiting->destroy();
        for (const auto& controller : std::exchange(viewControllers, {})) {
            controller->removeFromParentViewController();
            if (!controller->ended()) controller->viewDidDisappear(false);
            controller->destroy();
        }
    }
    UIViewController::destroy();
}
