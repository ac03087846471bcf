#pragma once

#include "kit/UINavigationItem.h"
#include "kit/UIView.h"

class UICalloutViewController;
class UINavigationController;
class UISplitViewController;

/// The order in which a navigation controller moves the old screen out and the new one in.
enum class UITransitionFlow {
    BEFORE, ///< first in, then out
    AFTER,  ///< first out, then in
    CROSS,  ///< both at once
};

/// A screen, a sheet, or something that holds others. It makes its view when it is first needed.
///
///     class RankingViewController : public UIViewController {
///         void loadView() override { view(make<RankingView>()->initWithFrame(UIScreen::applicationFrame())); }
///         void viewDidLoad() override { fetchRanking(); }
///     };
class UIViewController : public Object {
public:
    /// What a transition calls when it is over. Calling it twice does no harm.
    using Completion = std::function<void()>;

    /// Loads the view when there is none. Null once the controller was destroyed.
    UIView* view();
    /// Sets the view; loadView() does it. An earlier one is unloaded.
    void view(Ref<UIView> view);
    /// True once there ever was a view.
    bool isViewLoaded() const { return _isViewLoaded; }

    /// Controllers whose views lie in this one's view. A controller owns them.
    const std::vector<Ref<UIViewController>>& childViewControllers() const { return _children; }
    UIViewController* parentViewController() const { return _parent; }
    virtual void addChildViewController(Ref<UIViewController> child);
    /// Takes the child off, with its view. It is not destroyed.
    virtual void removeChildViewController(UIViewController* child);
    void removeFromParentViewController();

    /// The nearest one, up the parents. Setting one is for the controller that owns it.
    virtual UICalloutViewController* calloutViewController();
    virtual UINavigationController* navigationController();
    virtual UISplitViewController* splitViewController();
    void calloutViewController(UICalloutViewController* controller);
    void navigationController(UINavigationController* controller);
    void splitViewController(UISplitViewController* controller);

    /// Ends the controller, its children first. It must have been taken off its parent. May be called twice and from
    /// the controller's own handlers. An override calls the base last.
    void destroy() override;

    /// Called by whoever shows and hides the controller.
    virtual void viewWillAppear(bool) {}
    virtual void viewDidAppear(bool) {}
    virtual void viewWillDisappear(bool) {}
    virtual void viewDidDisappear(bool) {}

    /// How a navigation controller brings this screen in and takes it away. Each calls the handler when it is over.
    /// By default screens slide in from the right, and back.
    virtual UITransitionFlow transitionFlow() const { return UITransitionFlow::CROSS; }
    virtual void transitionIn(Completion completed, bool viewDidJustAdded);
    virtual void transitionOut(Completion completed, bool viewWillBeRemoved);
    virtual void transitionForcedComplete();

    UINavigationItem navigationItem;

protected:
    /// Must set the view and not call the base.
    virtual void loadView();
    virtual void viewWillLoad() {}
    virtual void viewDidLoad() {}
    virtual void viewWillUnload() {}
    virtual void viewDidUnload() {}

    /// The parent is null on removal.
    virtual void willMoveToParentViewController(UIViewController*) {}
    virtual void didMoveToParentViewController(UIViewController*) {}

    /// Adds a child with its view at an index, or on top.
    void doAddChildController(Ref<UIViewController> child, std::size_t index = std::size_t(-1));

    /// Turning the device reaches only controllers that allow it.
    virtual bool shouldAutorotateToInterfaceOrientation(const std::string&) { return false; }
    virtual void willRotateToInterfaceOrientation(const std::string&) {}
    virtual void didRotateToInterfaceOrientation(const std::string&) {}
    void attemptRotationToDeviceOrientation();

    /// Wait before the default transitions.
    virtual Seconds transitionDelay() const { return 0.3s; }

private:
    friend class AppDelegate;
    void unloadView();
    void slideTo(double x, Completion completed);
    void rotate(const std::string& orientation, void (UIViewController::*hook)(const std::string&));

    UIViewController* _parent = nullptr;
    std::vector<Ref<UIViewController>> _children;
    Ref<UIView> _view;
    bool _isViewLoaded = false;
    Weak<UICalloutViewController> _callout;
    Weak<UINavigationController> _navigation;
    Weak<UISplitViewController> _split;
};
