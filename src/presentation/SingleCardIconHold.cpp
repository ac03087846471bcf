#include "presentation/SingleCardIconHold.h"

#include "kit/UICalloutViewController.h"

SingleCardIconHold::SingleCardIconHold(Ref<UserCard> card, Node* cardImage, UIView* view, UIViewController* controller,
                                       UIView* parantView) :
    card(std::move(card)),
    view(view), parantView(parantView), controller(controller)
{
    if (!cardImage) return;
    constexpr double mostDrift = 20;
    touch = make<TouchComposer>(cardImage);
    touch->mouseDown(this, [this] { timeOutId = after(300ms, this, [this] { callCardDetailFunction(); }); });
    touch->mouseUp(this, [this] { cancelAndClear(timeOutId); });
    touch->mouseMove(this, [this](const UITouchEvent& event) {
        if (std::abs(event.way.x) > mostDrift || std::abs(event.way.y) > mostDrift) cancelAndClear(timeOutId);
    });
}

void SingleCardIconHold::callCardDetailFunction()
{
    cancelAndClear(timeOutId);
    UICalloutViewController* const presenter = controller ? controller->calloutViewController() : nullptr;
    if (!presenter || !makeCardDetail) return;
    const auto touchable = [view = view, parantView = parantView](bool value) {
        if (view) view->touchable(value);
        if (parantView) parantView->touchable(value);
    };
    touchable(false);
    // The page may have made its icons anew by then, so the call belongs to none of them.
    presenter->addChildViewController(makeCardDetail(card, {nullptr, [=] { touchable(true); }}));
}

void SingleCardIconHold::destroy()
{
    if (ended()) return;
    cancelAndClear(timeOutId);
    if (touch) touch->destroy();
    Object::destroy();
}
