#include "kit/UIScrollView.h"

#include "base/Number.h"
#include "display/Renderer.h"
#include "kit/Scruber.h"

namespace {
constexpr double barMargin = 4;     // between the bar and the edges of the area
constexpr double shortestBar = 10;  // however far the content has left its range
constexpr double axisDecision = 6;  // how far a touch goes before a locked axis decides
constexpr double unseenWay = 8;     // content that has no farther to go seems to rest
constexpr double friction = 0.9;    // what a frame leaves of the speed
constexpr double roomAtTheEnd = 20; // below the content
constexpr double wheelStep = 90;    // of the content, for a step of the mouse wheel
constexpr Seconds wheelTime = 0.2s;

/// Draws only what is near the part of the screen that shows: of a long list, a few rows.
class Rows final : public Container {
    void drawChildren(Renderer& renderer) override
    {
        if (!renderer.clip()) return Container::drawChildren(renderer);
        const Rect shown = renderer.toStage().inverse().around(*renderer.clip());
        for (std::size_t i = 0; i < childCount(); ++i) {
            const Ref<Node> row = childAt(i);
            const Rect area = row->bounds(this);
            // Shadows and what a row has yet to lay out may reach beyond it.
            if (area.bottom() > shown.y - shown.height && area.y < shown.bottom() + shown.height) row->render(renderer);
        }
    }
};
}

UIScrollView::UIScrollView() : _container(addChild(make<Rows>())) {}

UIScrollView* UIScrollView::initWithFrame(CGRect frame)
{
    areaWidth = frame.width;
    areaHeight = _magnitude = frame.height;
    _initialised = true;
    UIView::initWithFrame(frame);
    return this;
}

void UIScrollView::notifyStage(bool added)
{
    UIView::notifyStage(added);
    if (!added) return stop();
    if (!background()) {
        // Nothing to see, but all of the area takes touches.
        background(make<UIColor>()->initWithColor(0, {areaWidth, areaHeight}));
        background()->alpha(0);
    }
    wakeup();
}

void UIScrollView::wakeup()
{
    if (!_touches)
        _touches = getObjectTouchDown()->touched().add(this, [this](const Touch& touch) { thisTouchEvent(touch); });
    if (!_wheel) _wheel = getObjectTouchDown()->wheelTurned().add(this, [this](WheelTurn& turn) { wheel(turn); });
}

void UIScrollView::stop()
{
    _down = _dragging = false;
    _touches.cut();
    _wheel.cut();
    _step.cut();
    if (!isTweened(_container)) rest();
}

bool UIScrollView::coasts() const
{
    return !_down && (_step || isTweened(_container));
}

double UIScrollView::wayLeft() const
{
    if (!coasts()) return 0;
    return std::abs(_step ? _speed * friction / (1 - friction) : _goal - position());
}

Node* UIScrollView::hit(Point point)
{
    if (clipsToBounds() && !Rect{0, 0, areaWidth, areaHeight}.contains(point)) return nullptr;
    Node* const found = UIView::hit(point);
    return found && found->isInside(_container) && wayLeft() > unseenWay ? this : found;
}

void UIScrollView::addContentAt(Ref<Node> child, std::size_t index)
{
    _container->addChildAt(std::move(child), index);
    setNeedsLayout();
}

void UIScrollView::removeContent(Node* child, bool dispose)
{
    removeContentAt(_container->indexOf(child), dispose);
}

void UIScrollView::removeContentAt(std::size_t index, bool dispose)
{
    if (index >= numContents()) return;
    const auto child = _container->removeChildAt(index);
    if (dispose) child->destroy();
    setNeedsLayout();
}

double UIScrollView::getMagnitude()
{
    double bottom = 0;
    for (const auto& child : _container->children()) // hidden ones too: they keep their room
        bottom = std::max(bottom, child->bounds(_container).bottom());
    return bottom + roomAtTheEnd;
}

void UIScrollView::layoutSubviews()
{
    areaWidth = frame().width;
    areaHeight = _magnitude = frame().height;
    UIView::layoutSubviews();
    updateContainer();
}

void UIScrollView::updateContainer()
{
    if (!_initialised) return;
    const double content = getMagnitude();
    _canMove = content > areaHeight;
    _magnitude = std::max(content, areaHeight);
    _barHeight = (areaHeight - 2 * barMargin) * areaHeight / _magnitude;
    _ratio = _canMove ? (content - areaHeight) / (areaHeight - _barHeight - 2 * barMargin) : 1;
    scrollSprite()->visible(_canMove);
    scrollSprite()->height(_barHeight);
    setNeedsLayout();

    const double within = std::clamp(position(), end(), 0.0);
    if (_down || coasts() || position() == within) return;
    position(within);
    moving();
    isMoving = false;
}

Node* UIScrollView::scrollSprite()
{
    if (!_bar) {
        scrollSprite(make<Scruber>());
        addChild(_bar);
    }
    return _bar;
}

void UIScrollView::scrollSprite(Ref<Node> bar)
{
    if (_bar) _bar->removeFromParent();
    _bar = std::move(bar);
    _bar->moveTo(areaWidth - _bar->width() - barMargin, barMargin);
    _bar->alpha(0);
}

void UIScrollView::scrollOn(bool value)
{
    _scrollOn = value;
    auto& fade = tween(scrollSprite(), DELAY_SCROLL_FADE).to(prop::alpha, value ? 1 : 0);
    if (!value) fade.then(this, [this] { moved(); });
}

void UIScrollView::moved()
{
    signalPage.dispatch(STOP);
}

void UIScrollView::run(void (UIScrollView::*step)())
{
    _step.cut();
    _step = eachFrame().add(this, [=, this] { (this->*step)(); });
}

void UIScrollView::thisTouchEvent(const Touch& touch)
{
    thisTouch(touch);
    _finger = touch.position(*this);
    if (touch.phase == Touch::began && !_down) {
        if (_finger.x <= 0 || _finger.y <= 0 || _finger.x >= areaWidth || _finger.y >= areaHeight) return;
        _down = true;
        _sideways = false;
        _start = _finger;
        _lastY = _finger.y;
        _step.cut();
        stopTweens(_container);
        if (isMoving || !isLockScrollAxis) md(touch);
    }
    else if (touch.phase == Touch::moved && _down && !_dragging && !_sideways) {
        if (std::abs(_finger.y - _start.y) > axisDecision) {
            md(touch);
            deactiveMoveX();
        }
        else if (std::abs(_finger.x - _start.x) > axisDecision) {
            _sideways = true;
            activeMoveX();
        }
    }
    else if (touch.phase == Touch::ended && _down) {
        _down = false;
        std::exchange(_dragging, false) ? mu() : rest();
    }
}

void UIScrollView::wheel(WheelTurn& turn)
{
    if (!_canMove || _down) return;
    turn.used = true;
    const double from = isTweened(_container) ? _goal : position(); // quick turns add up
    _step.cut();
    stopTweens(_container);
    if (!_scrollOn) scrollOn(true);
    glide(std::clamp(roundHalfUp(from + turn.steps * wheelStep), end(), 0.0), wheelTime);
}

void UIScrollView::md(const Touch&)
{
    _dragging = true;
    _speed = _previousSpeed = 0;
    signalPage.dispatch(START);
    moveContain();
    run(&UIScrollView::moveContain);
}

void UIScrollView::moveContain()
{
    if (!_scrollOn && _finger.y != _start.y) scrollOn(true);
    _previousSpeed = _speed;
    _speed = _finger.y - _lastY;
    const bool outside = position() > 0 || position() < end();
    position(roundHalfUp(position() + (outside ? _speed / 2 : _speed)));
    _lastY = _finger.y;
    moving();
}

void UIScrollView::mu()
{
    _step.cut();
    if (position() < end()) return glide(end(), DELAY_MOVE_BACK);
    if (position() > 0) return glide(0, DELAY_MOVE_BACK);
    // A finger often rests for the last frame before it lets go.
    if (_speed == 0) _speed = _previousSpeed;
    _speed *= 2;
    run(&UIScrollView::inertia);
}

void UIScrollView::inertia()
{
    _speed *= friction;
    position(position() + _speed);
    if (std::abs(_speed) <= deacceletion) {
        _step.cut();
        rest();
    }
    else {
        moving();
    }

    // A fast run goes past the end, up to half the area, before it turns.
    const double edge = position() > 0 ? 0 : end();
    if (position() >= end() && position() <= 0) return;
    _speed = std::clamp(_speed / 2, -maxSpeed, maxSpeed);
    const double turn = edge + _speed / maxSpeed * areaHeight / 2;
    if (position() > 0 ? position() < turn : position() > turn) return;
    _step.cut();
    glide(edge, DELAY_MOVE_BACK);
}

void UIScrollView::glide(double value, Seconds time)
{
    _goal = value;
    tween(_container, time)
        .to(prop::y, value)
        .ease(ease::quintOut)
        .onUpdate(this, [this] { moving(); })
        .then(this, [this] { rest(); });
}

void UIScrollView::rest()
{
    if (_scrollOn) scrollOn(false);
    isMoving = false;
    setNeedsLayout(); // content that went or was left past an end comes back
}

void UIScrollView::moving()
{
    const double y = position();
    double top = -y / _ratio + barMargin, height = _barHeight;
    if (y <= end()) {
        top = std::min(top + areaHeight - (y + _magnitude), areaHeight - barMargin - shortestBar);
        height = areaHeight - top - barMargin;
    }
    else if (y > 0) {
        top = barMargin;
        height = _barHeight - y;
    }
    scrollSprite()->y(top);
    scrollSprite()->height(height);
    isMoving = true;
    signalPage.dispatch(MOVE);
}
