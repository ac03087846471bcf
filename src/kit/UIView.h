#pragma once

#include "display/Container.h"
#include "display/WebView.h"
#include "kit/CGRect.h"
#include "kit/UIColor.h"
#include "kit/UITouchResponder.h"
#include "kit/UIView2D.h"
#include "kit/UIViewAutoresizing.h"

class UIWindow;

/// Room that a view keeps to the edges of the view it lies in.
struct UIMargins {
    double top = 0;
    double right = 0;
    double bottom = 0;
    double left = 0;
    bool operator==(const UIMargins&) const = default;
};

/// A rectangle of the screen that lays out what it holds.
///
///     auto panel = make<UIView>();
///     panel->initWithFrame({640, 200});
///     panel->autoresizingMask = UIViewAutoresizing::FLEXIBLE_WIDTH | UIViewAutoresizing::FLEXIBLE_TOP_MARGIN;
///     panel->background(make<UIColor>()->initWithColor(0x1A2440));
///     view()->addChild(panel);
///
/// A change only marks views; they lay themselves out, once, just before they are drawn next.
class UIView : public Container {
public:
    /// Gives the view its size. A view that builds its children here adds them first and calls the base last.
    virtual UIView* initWithFrame(CGRect frame);

    /// Takes the size of what the view holds.
    UIView* initWithFrame();

    /// The size before scaling. Children follow it by their autoresizing masks.
    const CGRect& frame() const { return _frame; }
    void frame(CGRect size);

    /// The size as shown: the frame's times the scale, whatever the view holds. Setting it changes the frame.
    double width() const override { return _frame.width * scaleX(); }
    double height() const override { return _frame.height * scaleY(); }
    void width(double value) override { frame({value, _frame.height}); }
    void height(double value) override { frame({_frame.width, value}); }
    using Container::scaleX;
    using Container::scaleY;
    void scaleX(double value) override;
    void scaleY(double value) override;

    /// How the view follows its parent: bits of UIViewAutoresizing.
    unsigned autoresizingMask = UIViewAutoresizing::NONE;

    /// Room to the parent's edges. These two take whole points of 0 or more; those for a single side any number.
    const UIMargins& autoresizingMargins() const { return _margins; }
    void autoresizingMargins(UIMargins margins);
    void autoresizingMargins(double all) { autoresizingMargins({all, all, all, all}); }
    void autoresisingMarginTop(double value) { setMargin(_margins.top, value); }
    void autoresisingMarginRight(double value) { setMargin(_margins.right, value); }
    void autoresisingMarginBottom(double value) { setMargin(_margins.bottom, value); }
    void autoresisingMarginLeft(double value) { setMargin(_margins.left, value); }

    /// Lies below everything else and takes the view's size with the next layout.
    UIColor* background() const { return _background; }
    void background(Ref<UIColor> fill);

    /// Cuts off what reaches out of the frame.
    bool clipsToBounds() const { return _clipsToBounds; }
    void clipsToBounds(bool value);

    /// The application's window, while the view is in it.
    UIWindow* window() const;

    /// What fingers do to the view, once touchResponderEnabled(true) has switched it on.
    UITouchResponder* touchResponder();
    void touchResponderEnabled(bool value);

    /// Follows the view on the layer above the game.
    UIView2D* ui2dview() const { return _ui2dview; }
    void ui2dview(Ref<UIView2D> overlay);

    /// A web page that covers the view. It ends with the view.
    WebView* uiHTMLView() const { return _uiHTMLView; }
    void uiHTMLView(Ref<WebView> page) { _uiHTMLView = std::move(page); }

    /// Asks for a layout before the next drawing, or does one that was asked for now.
    void setNeedsLayout() { _needsLayout = true; }
    void layoutIfNeeded();

    void destroy() override;
    void dispose() { destroy(); }

    void addChildAt(Ref<Node> child, std::size_t index) override;
    Ref<Node> removeChildAt(std::size_t index) override;

protected:
    /// Called when the view has joined or left another view, or the application's window.
    virtual void didMoveToParent() {}
    virtual void didRemoveFromParent() {}
    virtual void didMoveToWindow() {}
    virtual void didRemoveFromWindow() {}

    /// Places the children. The base lets the views among them follow the frame by their masks, and fills the
    /// background.
    virtual void layoutSubviews();

    /// Called when the frame has changed, before the layout.
    virtual void sizeThatFits() {}

    void draw(Renderer& renderer) override;
    void notifyStage(bool added) override;

private:
    void setMargin(double& margin, double value);
    void setNeedsPlacing();
    void showOverlay();

    CGRect _frame;
    UIMargins _margins;
    Ref<UIColor> _background;
    Ref<UITouchResponder> _touchResponder;
    Callback<const Touch&> _touches;
    Ref<UIView2D> _ui2dview;
    Ref<WebView> _uiHTMLView;
    bool _clipsToBounds = false;
    bool _needsLayout = false;
};
