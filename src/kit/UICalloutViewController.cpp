#include "kit/UICalloutViewController.h"

#include "base/Promise.h"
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

    // Each of its hooks may end the sheet, or slide it off again.
    controller->viewWillAppear(true);
    if (controller->ended()) removeChildViewController(controller);
    if (!isSheet(controller)) return;
    addChildViewController(controller);
    if (!isSheet(controller)) return;
    const double bottom = view()->frame().height;
    UIView* page = controller->view();
    page->y(bottom);
    if (sheet.leaves) return;
    const double place = bottom - page->frame().height;
    sheet.arrived = {this, [=, this, &sheet] {
                         page->y(place);
                         if (hideRootView && rootView) rootView->visible(false);
                         sheet.hold.reset();
                         controller->viewDidAppear(true);
                     }};
    showDimLayer(*dim->background(), dimmingOpacity);
    tween(page, 0.5s).delay(0.2s).to(prop::y, place).ease(ease::quintOut).then(this, promise(sheet.arrived));
}

void UICalloutViewController::showDimLayer(UIColor& dim, double opacity)
{
    tween(&dim, 0.5s).delay(0.2s).to(prop::alpha, opacity).ease(ease::quintOut);
}

void UICalloutViewController::slideOff(UIViewController* controller, Callback<> onComplete)
{
    const auto found = _sheets.find(controller);
    if (found == _sheets.end()) return;
    Sheet& sheet = found->second;
    sheet.hold.emplace("sheet", InputHold::game);
    UIColor* dim = sheet.dimLayer->background();
    if (rootView) rootView->visible(checkRootviewVisible(controller));

    UIView* page = controller->view();
    stopTweens(page);
    sheet.arrived.cut();
    const Callback<bool> arrived(this, [this, controller = Ref(controller), onComplete] {
        if (isSheet(controller)) {
            removeChildViewController(controller);
            controller->viewDidDisappear(true);
            controller->destroy();
        }
        onComplete();
    });
    sheet.arrived = arrived;
    const auto arrive = promise(arrived);
    if (!std::exchange(sheet.leaves, true)) controller->viewWillDisappear(true);
    if (!arrived || !isSheet(controller)) return;
    tween(dim, 0.4s).delay(0.2s).to(prop::alpha, 0).ease(ease::quintInOut);
    tween(page, 0.4s).delay(0.2s).to(prop::y, view()->frame().height).ease(ease::quintInOut).then(this, arrive);
}

void UICalloutViewController::removeChildViewController(UIViewController* child)
{
    if (auto sheet = _sheets.extract(child)) {
        if (!sheet.mapped().leaves) sheet.mapped().arrived.cut();
        sheet.mapped().dimLayer->destroy();
        if (child->isViewLoaded()) stopTweens(child->view());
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
