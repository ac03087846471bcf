#include "kit/UIViewHelper.h"

#include "display/Device.h"
#include "display/Renderer.h"
#include "display/Stage.h"
#include "kit/UIScreen.h"
#include "kit/UITouchResponder.h"
#include "kit/UIView.h"

namespace {
struct Axis {
    double place;
    double length;
};

/// One side of the rules: the margins before and after the child, its size in its own points and as shown.
Axis fit(double parent, bool flexibleSize, bool flexibleBefore, bool flexibleAfter, double before, double after,
         Axis child, double shown)
{
    if (flexibleSize) {
        if (flexibleBefore == flexibleAfter) return {before, parent - (before + after)};
        return flexibleBefore ? Axis{0, parent - after} : Axis{before, parent - before};
    }
    if (flexibleBefore && flexibleAfter) return {before + (int(parent - (before + after) - shown) >> 1), child.length};
    if (flexibleBefore) return {parent - (shown + after), child.length};
    if (flexibleAfter) return {before, child.length};
    return child;
}
}

void UIViewHelper::processAutoresizeSubview(const UIView& view, UIView& child)
{
    using Mask = UIViewAutoresizing;
    const unsigned mask = child.autoresizingMask;
    if (mask & Mask::NONE) return;
    const CGRect size = child.frame();
    const auto& margins = child.autoresizingMargins();
    const Axis across =
        fit(view.frame().width, mask & Mask::FLEXIBLE_WIDTH, mask & Mask::FLEXIBLE_LEFT_MARGIN,
            mask & Mask::FLEXIBLE_RIGHT_MARGIN, margins.left, margins.right, {child.x(), size.width}, child.width());
    const Axis down =
        fit(view.frame().height, mask & Mask::FLEXIBLE_HEIGHT, mask & Mask::FLEXIBLE_TOP_MARGIN,
            mask & Mask::FLEXIBLE_BOTTOM_MARGIN, margins.top, margins.bottom, {child.y(), size.height}, child.height());
    child.moveTo(across.place, down.place);
    child.frame({across.length, down.length});
}

void UIViewHelper::processTouch(const Node& view, UITouchResponder& responder, const Touch& touch)
{
    const Point point = touch.position(view);
    const bool inside = view.stage() && view.contains(point);
    if (touch.phase == Touch::began) responder.stageStart = touch.stagePosition;
    const Point way = point - view.stageToLocal(responder.stageStart);
    const auto tell = [&](UITouchEvent::Type type) {
        responder.dispatchEvent({type, &touch, point.x, point.y, touch.stagePosition.x, touch.stagePosition.y, way});
    };

    if (touch.phase == Touch::began) {
        if (!inside) return;
        responder.touchStart = point;
        responder.touchesBegin = true;
        responder.tabCancel = responder.touchesOut = false;
        return tell(UITouchEvent::TOUCH_BEGAN);
    }
    if (!responder.touchesBegin) return;

    switch (touch.phase) {
    case Touch::moved:
        if (!responder.tabCancel &&
            distance({}, way) > UIScreen::scale() * responder.pixelDistanceBeforeCancelTouchTabCancel) {
            responder.tabCancel = true;
            tell(UITouchEvent::TOUCH_TAB_CANCEL);
        }
        if (inside) {
            responder.touchesOut = false;
            tell(UITouchEvent::TOUCH_MOVE_INSIDE);
        }
        else {
            if (!std::exchange(responder.touchesOut, true)) tell(UITouchEvent::TOUCH_OUT);
            tell(UITouchEvent::TOUCH_MOVE_OUTSIDE);
        }
        return tell(UITouchEvent::TOUCH_MOVE);
    case Touch::hover:
        if (std::exchange(responder.touchesOut, false)) tell(UITouchEvent::TOUCH_BACKIN);
        return tell(UITouchEvent::TOUCH_HOVER);
    case Touch::ended:
        responder.touchesBegin = false;
        if (inside) {
            tell(UITouchEvent::TOUCH_END_INSIDE);
            if (!responder.tabCancel) tell(UITouchEvent::TOUCH_TAB);
        }
        else {
            tell(UITouchEvent::TOUCH_END_OUTSIDE);
        }
        return tell(UITouchEvent::TOUCH_END);
    default: return;
    }
}

void UIViewHelper::tapOnEnter(Node* button)
{
    Device::instance().keyPressed.add(button, [button](KeyPress& key) {
        if (key.key == KeyPress::enter && !key.handled) key.handled = Stage::tap(*button);
    });
}

void UIViewHelper::syncTransformToDisplayObject(const Renderer& renderer, Node& displayObject)
{
    const Matrix& way = renderer.toStage();
    const double across = std::hypot(way.a, way.b);
    displayObject.moveTo(way.tx, way.ty);
    displayObject.rotation(std::atan2(way.b, way.a));
    displayObject.scaleX(across);
    displayObject.scaleY(across == 0 ? 0 : (way.a * way.d - way.b * way.c) / across);
    displayObject.alpha(renderer.alpha());
}
