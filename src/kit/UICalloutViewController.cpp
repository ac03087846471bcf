#include "kit/UICalloutViewController.h"

#include "kit/UIScreen.h"

void UICalloutViewController::loadView()
{
    const auto view = make<UIView>();
    view->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    this->view(view->initWithFrame(UIScreen::applicationFrame()));
}

void UICalloutViewController::slideUp(Ref<UIViewController> controller, bool hideRootView, double dimmingOpacity,
                                      std::uint32_t dimmColor)
{
    if (isSheet(controller)) return;
    const auto dim = make<UIView>();
    dim->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    dim->background(make<UIColor>()->initWithColor(dimmColor, UIScreen::applicationFrame()));
    dim->background()->alpha(0);
    dim->initWithFrame(UIScreen::applicationFrame());
    view()->addChild(dim);
    view()->layoutIfNeeded();

    Sheet& sheet = _sheets[controller];
    sheet.dimLayer = dim;
    sheet.hidesRoot = hideRootView;
    sheet.hold.emplace("sheet", InputHold::game);

    controller->viewWillAppear(true);
    addChildViewController(controller);
    const double bottom = view()->frame().height;
    UIView* page = controller->view();
    page->y(bottom);
    showDimLayer(*dim->background(), dimmingOpacity);
    tween(page, 0.5s)
        .delay(0.2s)
        .to(prop::y, bottom - page->frame().height)
        .ease(ease::quintOut)
        .then(this, [this, controller, hideRootView] {
            if (hideRootView && rootView) rootView->visible(false);
            _sheets.at(controller).hold.reset();
            controller->viewDidAppear(true);
        });
}

void UICalloutViewController::showDimLayer(UIColor& dim, double opacity)
{
    tween(&dim, 0.5s).delay(0.2s).to(prop::alpha, opacity).ease(ease::quintOut);
}

void UICalloutViewController::slideOff(UIViewController* controller, Callback<> onComplete)
{
    const auto found = _sheets.find(controller);
    if (found == _sheets.end()) return;
    found->second.hold.emplace("sheet", InputHold::game);
    UIColor* dim = found->second.dimLayer->background();
    if (rootView) rootView->visible(checkRootviewVisible(controller));

    UIView* page = controller->view();
    stopTweens(page);
    controller->viewWillDisappear(true);
    tween(dim, 0.4s).delay(0.2s).to(prop::alpha, 0).ease(ease::quintInOut);
    tween(page, 0.4s)
        .delay(0.2s)
        .to(prop::y, view()->frame().height)
        .ease(ease::quintInOut)
        .then(this, [this, controller = Ref(controller), onComplete] {
            removeChildViewController(controller);
            controller->viewDidDisappear(true);
            controller->destroy();
            onComplete();
        });
}

void UICalloutViewController::removeChildViewController(UIViewController* child)
{
    if (const auto sheet = _sheets.extract(child)) {
        sheet.mapped().dimLayer->destroy();
        stopTweens(child->view());
        if (rootView && checkRootviewVisible(child)) rootView->visible(true);
    }
    UIViewController::removeChildViewController(child);
}

bool UICalloutViewController::checkRootviewVisible(const UIViewController* currentViewController) const
{
    const auto& children = childViewControllers();
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        const auto sheet = _sheets.find(*child);
        if (*child != currentViewController && sheet != _sheets.end()) return !sheet->second.hidesRoot;
    }
    return true;
}

void UICalloutViewController::slideOffAll()
{
    const auto children = childViewControllers();
    for (auto child = children.rbegin(); child != children.rend(); ++child) slideOff(*child);
}
