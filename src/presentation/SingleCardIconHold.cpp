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
        const Point start = touch->touchResponder()->touchStart;
        if (std::abs(event.localX - start.x) > mostDrift || std::abs(event.localY - start.y) > mostDrift)
            cancelAndClear(timeOutId);
    });
}

void SingleCardIconHold::callCardDetailFunction()
{
    cancelAndClear(timeOutId);
    UICalloutViewController* const presenter = controller ? controller->calloutViewController() : nullptr;
    if (!presenter || !makeCardDetail) return;
    touchable(false);
    presenter->addChildViewController(makeCardDetail(card, {this, [this] { touchable(true); }}));
}

void SingleCardIconHold::touchable(bool value)
{
    if (view) view->touchable(value);
    if (parantView) parantView->touchable(value);
}

void SingleCardIconHold::destroy()
{
    if (ended()) return;
    cancelAndClear(timeOutId);
    if (touch) touch->destroy();
    Object::destroy();
}
