#pragma once

#include "display/Stage.h"
#include "kit/UIView.h"

/// A list that the finger drags up and down, or the mouse wheel. It coasts, springs back from its ends and shows a thin
/// bar while it moves.
///
///     auto list = make<UIScrollView>();
///     list->initWithFrame({640, 600});
///     list->clipsToBounds(true);
///     for (int i = 0; i < 20; ++i) list->addContent(row(i))->y(i * 90);
class UIScrollView : public UIView {
public:
    enum Event {
        START, ///< a drag begins
        MOVE,  ///< the content was placed
        STOP,  ///< all has come to rest
    };

    /// For all lists: the fastest run past an end in points per frame, the times of the bar's fade and of the way back
    /// from past an end, and the speed below which a list rests.
    inline static double maxSpeed = 100;
    inline static Seconds DELAY_SCROLL_FADE = 0.4s;
    inline static Seconds DELAY_MOVE_BACK = 0.4s;
    inline static double deacceletion = 0.5;

    UIScrollView();
    using UIView::initWithFrame;
    UIScrollView* initWithFrame(CGRect frame) override;

    /// What scrolls.
    template <class T>
    T* addContent(T* child)
    {
        addContentAt(child, numContents());
        return child;
    }
    template <class T>
    Ref<T> addContent(Ref<T> child)
    {
        addContentAt(child, numContents());
        return child;
    }
    void addContentAt(Ref<Node> child, std::size_t index);
    void removeContent(Node* child, bool dispose = false);
    void removeContentAt(std::size_t index, bool dispose = false);
    std::size_t getContentIndex(const Node* child) const { return _container->indexOf(child); }
    void setContentIndex(Node* child, std::size_t index) { _container->addChildAt(child, index); }
    Node* getContentAt(std::size_t index) const { return _container->childAt(index); }
    std::size_t numContents() const { return _container->childCount(); }
    Container* container() const { return _container; }

    /// How far the content lies below its start: 0 at the top, less when scrolled.
    double position() const { return _container->y(); }
    void position(double value) { _container->y(value); }

    /// The content is taller than the view.
    bool canMove() const { return _canMove; }

    /// Measures the content again. Adding and removing content does it with the next layout.
    virtual void updateContainer();

    /// Lets go of the finger and takes no touches until wakeup().
    void stop();
    void wakeup();

    /// The bar; setting another one places it but leaves adding it to the caller.
    Node* scrollSprite();
    void scrollSprite(Ref<Node> bar);
    bool scrollOn() const { return _scrollOn; }
    void scrollOn(bool value);

    /// Leaves sideways movements to the owner: a touch scrolls only once it has clearly gone up or down.
    bool isLockScrollAxis = false;

    /// The visible area.
    double areaWidth = 0;
    double areaHeight = 0;

    Signal<Event> signalPage;

    /// Content that a clipped list doesn't show takes no touches, nor does any while the list is seen to run: a touch
    /// stops it then. Buttons beside the content always work.
    Node* hit(Point point) override;

protected:
    /// The object whose touches scroll. The hook below gets each of them first.
    virtual Node* getObjectTouchDown() { return this; }
    virtual void thisTouch(const Touch&) {}

    virtual void md(const Touch& touch); ///< a drag begins
    virtual void mu();                   ///< and ends
    virtual void moving();               ///< after each placement of the content
    virtual void moved();                ///< all has come to rest

    /// A touch on a list with a locked axis has turned sideways, or up or down.
    virtual void activeMoveX() {}
    virtual void deactiveMoveX() {}

    /// The height of the content.
    virtual double getMagnitude();

    void layoutSubviews() override;
    void notifyStage(bool added) override;

    bool isMoving = false; ///< from the first placement of a drag until the content rests

private:
    void thisTouchEvent(const Touch& touch);
    void moveContain();
    void inertia();
    void wheel(WheelTurn& turn);
    void glide(double value, Seconds time);
    void rest();
    void run(void (UIScrollView::*step)());
    double end() const { return areaHeight - _magnitude; } ///< the position that shows the end of the content
    bool coasts() const;                                   ///< or springs back, without a finger
    double wayLeft() const;                                ///< that the content will still go by itself

    Ref<Container> _container;
    Ref<Node> _bar;
    double _magnitude = 0;
    double _barHeight = 0;
    double _ratio = 1; ///< points of content to a point of the bar's way
    bool _scrollOn = false;
    bool _canMove = false;
    bool _initialised = false;

    bool _down = false;
    bool _dragging = false;
    bool _sideways = false; ///< what a locked axis has decided for this touch
    Point _start;
    Point _finger; ///< in the view's coordinates, like _start
    double _lastY = 0;
    double _speed = 0; ///< in points per frame
    double _previousSpeed = 0;
    double _goal = 0; ///< of the last glide
    Callback<const Touch&> _touches;
    Callback<WheelTurn&> _wheel;
    Callback<double> _step;
};
