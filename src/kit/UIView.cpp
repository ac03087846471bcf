#include "kit/UIView.h"

#include "display/Renderer.h"
#include "kit/UIViewHelper.h"
#include "kit/UIWindow.h"

UIView* UIView::initWithFrame(CGRect frame)
{
    this->frame(frame);
    return this;
}

UIView* UIView::initWithFrame()
{
    const Rect content = contentBounds();
    return initWithFrame({content.width * scaleX(), content.height * scaleY()});
}

void UIView::frame(CGRect size)
{
    if (size == _frame) return;
    _frame = size;
    if (_clipsToBounds) clip(Rect{0, 0, size.width, size.height});
    sizeThatFits();
    setNeedsPlacing();
}

void UIView::scaleX(double value)
{
    if (value != scaleX()) setNeedsPlacing();
    Container::scaleX(value);
}

void UIView::scaleY(double value)
{
    if (value != scaleY()) setNeedsPlacing();
    Container::scaleY(value);
}

void UIView::autoresizingMargins(UIMargins margins)
{
    for (double* side : {&margins.top, &margins.right, &margins.bottom, &margins.left})
        *side = *side > 0 ? std::trunc(*side) : 0;
    _margins = margins;
    setNeedsPlacing();
}

void UIView::setMargin(double& margin, double value)
{
    margin = std::isnan(value) ? 0 : value;
    setNeedsPlacing();
}

void UIView::background(Ref<UIColor> fill)
{
    if (_background) removeChild(_background);
    _background = std::move(fill);
    if (_background) addChildAt(_background, 0);
}

void UIView::clipsToBounds(bool value)
{
    _clipsToBounds = value;
    clip(value ? std::optional(Rect{0, 0, _frame.width, _frame.height}) : std::nullopt);
}

UIWindow* UIView::window() const
{
    const Node* node = this;
    while (node && !dynamic_cast<const UIWindow*>(node)) node = node->parent();
    return static_cast<UIWindow*>(const_cast<Node*>(node));
}

UITouchResponder* UIView::touchResponder()
{
    if (!_touchResponder) _touchResponder = make<UITouchResponder>();
    return _touchResponder;
}

void UIView::touchResponderEnabled(bool value)
{
    _touches.cut();
    if (value)
        _touches = touched().add(
            this, [this](const Touch& touch) { UIViewHelper::processTouch(*this, *touchResponder(), touch); });
    touchResponder()->dispatchEvent({value ? UITouchEvent::READY : UITouchEvent::CANCEL});
}

void UIView::ui2dview(Ref<UIView2D> overlay)
{
    if (overlay == _ui2dview) return;
    if (_ui2dview) _ui2dview->removeFromParent();
    _ui2dview = std::move(overlay);
    showOverlay();
}

void UIView::showOverlay()
{
    UIWindow* window = this->window();
    if (_ui2dview && !_ui2dview->parent() && window) window->stage2d()->addChild(_ui2dview);
}

void UIView::setNeedsPlacing()
{
    // Only what changes the view's own box concerns its parent: a page that is sliding in must not be put in its place
    // because its content has arrived.
    setNeedsLayout();
    if (auto* view = dynamic_cast<UIView*>(parent())) view->_needsLayout = true;
}

void UIView::layoutIfNeeded()
{
    if (!_needsLayout) return;
    layoutSubviews();
    _needsLayout = false;
}

void UIView::layoutSubviews()
{
    for (std::size_t i = 0; i < childCount(); ++i)
        if (auto* view = dynamic_cast<UIView*>(childAt(i))) UIViewHelper::processAutoresizeSubview(*this, *view);
    if (!_background) return;
    _background->width(_frame.width);
    _background->height(_frame.height);
}

void UIView::draw(Renderer& renderer)
{
    layoutIfNeeded();
    if (_ui2dview) {
        UIViewHelper::syncTransformToDisplayObject(renderer, *_ui2dview);
        _ui2dview->updateIndexing();
    }
    if (_uiHTMLView) {
        const Rect area = renderer.toStage().around({0, 0, _frame.width, _frame.height});
        if (_uiHTMLView->place() != area) _uiHTMLView->place(area);
    }
    Container::draw(renderer);
}

void UIView::addChildAt(Ref<Node> child, std::size_t index)
{
    const bool joins = child->parent() != this;
    Container::addChildAt(child, index);
    auto* view = dynamic_cast<UIView*>(child.get());
    if (!view || !joins) return;
    if (!(view->autoresizingMask & UIViewAutoresizing::NONE)) setNeedsLayout();
    view->didMoveToParent();
}

Ref<Node> UIView::removeChildAt(std::size_t index)
{
    Ref<Node> child = Container::removeChildAt(index);
    if (auto* view = dynamic_cast<UIView*>(child.get())) view->didRemoveFromParent();
    return child;
}

void UIView::notifyStage(bool added)
{
    if (window()) {
        if (added) showOverlay();
        if (!added && _ui2dview) _ui2dview->removeFromParent();
        added ? didMoveToWindow() : didRemoveFromWindow();
    }
    Container::notifyStage(added);
}

void UIView::destroy()
{
    if (ended()) return;
    const Ref<UIView> self = this;
    if (_touchResponder) _touchResponder->destroy();
    if (_ui2dview) _ui2dview->removeFromParent();
    if (_uiHTMLView) _uiHTMLView->destroy();
    Container::destroy();
}
