#include "kit/UISplitViewController.h"

#include "kit/UIScreen.h"

namespace {
Ref<UIView> screenView()
{
    const auto view = make<UIView>();
    view->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    view->initWithFrame(UIScreen::applicationFrame());
    return view;
}
}

void UISplitViewController::loadView()
{
    view(screenView());
}

void UISplitViewController::viewDidLoad()
{
    _container = make<UIViewController>();
    _container->view(screenView());
    doAddChildController(_container);
}

void UISplitViewController::addChildViewController(Ref<UIViewController> child)
{
    view();
    _container->addChildViewController(std::move(child));
}

Point UISplitViewController::placeFor(UIViewController* controller)
{
    const CGRect screen = view()->frame(), size = controller->view()->frame();
    const UIView* plane = _container->view();
    Point place{-controller->view()->x(), -controller->view()->y()};
    // Of a child larger than the screen, the way on shows the far edge and the way back the near one.
    if (plane->x() + plane->frame().width > place.x + screen.width && place.x < 0) place.x -= size.width - screen.width;
    if (plane->y() + plane->frame().height > place.y + screen.height && place.y < 0)
        place.y -= size.height - screen.height;
    return place;
}

void UISplitViewController::showViewControllerAnimated(UIViewController* controller, bool animated, Callback<> callback)
{
    const Point place = placeFor(controller);
    UIView* plane = _container->view();
    if (!animated) {
        plane->moveTo(place.x, place.y);
        return callback();
    }
    _animating = true;
    view()->touchable(false);
    tween(plane, 0.8s)
        .delay(0.2s)
        .to(prop::x, place.x)
        .to(prop::y, place.y)
        .ease(ease::quintOut)
        .then(this, [this, plane, callback] {
            plane->moveTo(std::trunc(plane->x()), std::trunc(plane->y()));
            _animating = false;
            view()->touchable(true);
            callback();
        });
}
