#pragma once

#include "base/Signal.h"
#include "base/Tween.h"
#include "display/BlendMode.h"
#include "display/Geometry.h"
#include "display/Touch.h"

#include <optional>
#include <string>

class Container;
class DisplacementFilter;
class Renderer;
class Stage;

/// Anything on the screen: it has a place, a size, an opacity and a parent.
class Node : public Object {
public:
    ~Node() override;

    /// Takes the node off its parent and ends it. May be called twice and from the node's own handlers.
    void destroy() override;

    double x() const { return _x; }
    double y() const { return _y; }
    virtual void x(double value) { _x = value; }
    virtual void y(double value) { _y = value; }
    void moveTo(double x, double y) { this->x(x), this->y(y); }

    /// The point of the node that lies at x, y and about which it turns and grows.
    double pivotX() const { return _pivotX; }
    double pivotY() const { return _pivotY; }
    void pivot(double x, double y) { _pivotX = x, _pivotY = y; }

    double scaleX() const { return _scaleX; }
    double scaleY() const { return _scaleY; }
    virtual void scaleX(double value) { _scaleX = value; }
    virtual void scaleY(double value) { _scaleY = value; }
    void scale(double both) { scaleX(both), scaleY(both); }

    /// In radians, clockwise on the screen; degrees(90) helps.
    double rotation() const { return _rotation; }
    void rotation(double value) { _rotation = value; }

    /// Opacity, 0 to 1. It multiplies down the tree and plays no part in touches.
    double alpha() const { return _alpha; }
    virtual void alpha(double value) { _alpha = value; }

    bool visible() const { return _visible; }
    virtual void visible(bool value) { _visible = value; }

    /// An untouchable node is transparent to touches, with all that it holds.
    bool touchable() const { return _touchable; }
    virtual void touchable(bool value) { _touchable = value; }

    /// How the node mixes with what is below; without a mode it takes its parent's.
    void blendMode(std::optional<BlendMode> mode) { _blendMode = mode; }

    /// Makes the node shimmer; nullptr stops it.
    void filter(DisplacementFilter* filter);

    /// Name for scripts that play the program and for look-ups.
    const std::string& name() const { return _name; }
    void name(std::string value) { _name = std::move(value); }

    /// The size as the parent sees it. Setting it changes the scale, also back from 0.
    virtual double width() const;
    virtual double height() const;
    virtual void width(double value);
    virtual void height(double value);

    /// The content's rectangle in the node's own coordinates.
    virtual Rect contentBounds() const = 0;

    /// The node's rectangle in another node's coordinates, or on the stage for nullptr.
    Rect bounds(const Node* space) const;

    Matrix toParent() const;
    Matrix toStage() const;
    Point localToStage(Point point) const { return toStage() * point; }
    Point stageToLocal(Point point) const { return toStage().inverse() * point; }

    Container* parent() const { return _parent; }
    void removeFromParent();

    /// The stage the node stands on, or null.
    Stage* stage() const;
    bool isInside(const Node* ancestor) const;

    /// By shape alone: does the point, in own coordinates, lie on the node?
    virtual bool contains(Point point) const { return contentBounds().contains(point); }

    /// The deepest visible and touchable node at a point in own coordinates, or null.
    virtual Node* hit(Point point);

    /// Touches on this node or on anything inside it.
    Signal<const Touch&>& touched() { return events().touched; }
    Signal<WheelTurn&>& wheelTurned() { return events().wheelTurned; }
    /// Put on the stage, or taken off it, itself or with a parent. Re-ordering raises neither.
    Signal<>& addedToStage() { return events().added; }
    Signal<>& removedFromStage() { return events().removed; }
    /// Each frame while the node is on the stage, with the seconds since the last one.
    Signal<double>& eachFrame();

    /// Draws the node unless it is hidden, fully transparent or scaled to nothing.
    void render(Renderer& renderer);

    /// What the driver's tree shows: the kind of node and its text, if it has one.
    virtual std::string kind() const;
    virtual std::string text() const { return {}; }

protected:
    Node() = default;

    /// Draws the content in own coordinates. Views lay themselves out here, before their children draw.
    virtual void draw(Renderer& renderer) = 0;

    /// Tells the subtree that it was put on the stage or taken off.
    virtual void notifyStage(bool added);

private:
    friend class Container;
    friend class Stage;

    /// Fetches what render() reads into the processor's cache. Many nodes lie far apart in memory, and waiting for them
    /// would take longer than drawing them.
    void expect() const
    {
        __builtin_prefetch(this);
        __builtin_prefetch(&_x);
        __builtin_prefetch(&_touchable);
    }

    struct Events {
        Signal<const Touch&> touched;
        Signal<WheelTurn&> wheelTurned;
        Signal<> added;
        Signal<> removed;
        Signal<double> frame;
    };
    Events& events();

    std::string _name;
    std::unique_ptr<Events> _events;
    // What each drawing reads lies together.
    double _x = 0, _y = 0, _pivotX = 0, _pivotY = 0, _scaleX = 1, _scaleY = 1, _rotation = 0, _alpha = 1;
    Container* _parent = nullptr;
    std::optional<BlendMode> _blendMode;
    Ref<Object> _filter;
    bool _visible = true;
    bool _touchable = true;
};

/// What a tween can move.
namespace prop {
// clang-format off
inline constexpr Property x = property<Node>([](Node& n) { return n.x(); }, [](Node& n, double v) { n.x(v); });
inline constexpr Property y = property<Node>([](Node& n) { return n.y(); }, [](Node& n, double v) { n.y(v); });
inline constexpr Property scaleX = property<Node>([](Node& n) { return n.scaleX(); }, [](Node& n, double v) { n.scaleX(v); });
inline constexpr Property scaleY = property<Node>([](Node& n) { return n.scaleY(); }, [](Node& n, double v) { n.scaleY(v); });
inline constexpr Property scale = property<Node>([](Node& n) { return n.scaleX(); }, [](Node& n, double v) { n.scale(v); });
inline constexpr Property rotation = property<Node>([](Node& n) { return n.rotation(); }, [](Node& n, double v) { n.rotation(v); });
inline constexpr Property alpha = property<Node>([](Node& n) { return n.alpha(); }, [](Node& n, double v) { n.alpha(v); });
inline constexpr Property width = property<Node>([](Node& n) { return n.width(); }, [](Node& n, double v) { n.width(v); });
inline constexpr Property height = property<Node>([](Node& n) { return n.height(); }, [](Node& n, double v) { n.height(v); });
// clang-format on
}
