#pragma once

#include "kit/InputHold.h"
#include "kit/UIViewController.h"

/// Shows the top of a stack of screens and moves between them.
///
///     navigationController()->pushViewControllerAnimated(make<CardDetailViewController>(card));
///     navigationController()->popViewControllerAnimated();
///
/// A screen that another one covers is kept with its view; one that is popped is destroyed when it has left. No touch
/// begins while screens move. Requests that come then, or from the hooks of a change that is not animated, are ignored,
/// but for a swap, which waits. When a screen ends itself on its way in, the one that it was to replace comes back.
class UINavigationController : public UIViewController {
public:
    UINavigationController* initWithRootViewController(Ref<UIViewController> controller, bool animated = false);

    void pushViewControllerAnimated(Ref<UIViewController> controller, bool animated = true);
    void popViewControllerAnimated(bool animated = true);
    void popToRootViewControllerAnimated(bool animated = true);
    void popToViewController(UIViewController* controller, bool animated = true);

    /// Makes the controller the only one; all others are destroyed at the end. While screens move the request waits for
    /// their end, and the last one wins.
    void swapRootViewControllerAnimated(Ref<UIViewController> controller, bool animated = true);

    /// The controller of a swap that waits for the end of the present movement.
    UIViewController* waitingRootViewController() const { return _waiting; }

    /// Puts a controller in the place of the top one, at once. The old one is not destroyed: do that afterwards.
    void changeViewController(Ref<UIViewController> child);

    UIViewController* currentViewController() const
    {
        return viewControllers.empty() ? nullptr : viewControllers.back().get();
    }

    /// True while screens move.
    bool isBetweenTransition() const { return _change.has_value(); }
    /// Ends the movement now.
    void forceTransitionComplete();

    using UIViewController::navigationController;
    UINavigationController* navigationController() override { return this; }
    void removeChildViewController(UIViewController* child) override;
    void destroy() override;

protected:
    void loadView() override;

    UIViewController* rootViewController() const
    {
        return viewControllers.empty() ? nullptr : viewControllers.front().get();
    }

    /// The root first, the shown one last.
    std::vector<Ref<UIViewController>> viewControllers;

private:
    /// A screen on its way in or out.
    struct Movement {
        UIViewController* controller;
        Callback<> finished;
    };
    struct Change {
        Ref<UIViewController> from;
        Ref<UIViewController> to;
        bool isPush;
        bool animated;
        bool fromLeaves = false;           ///< the old screen was told that it goes
        std::vector<Movement> movements{}; ///< that are not over yet, the next one first
    };

    std::size_t placeOf(const UIViewController* controller) const;
    UIViewController* nearestBelow(std::size_t place) const;
    bool isHere(const UIViewController* controller) const;
    bool isComing(const UIViewController* controller) const { return _change && _change->to == controller; }
    void change(UIViewController* from, UIViewController* to, bool isPush, bool animated);
    void changeAtOnce();
    void moveOut();
    void moveIn();
    bool enter();
    void arriveAtOnce(UIViewController* controller);
    void moved(UIViewController* controller);
    void giveUp(UIViewController* controller);
    void transitionEnd();
    void turnBack(const Change& failed);
    void clearViewControllers(std::size_t currentid);
    Completion finishing(UIViewController* controller);

    std::optional<Change> _change;
    std::optional<InputHold> _hold;
    Ref<UIViewController> _waiting;
    bool _waitingAnimated = true;
};
