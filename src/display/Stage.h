#pragma once

#include "display/Container.h"
#include "display/InputGate.h"

#include <map>

/// The root of a display tree, measured in device pixels. The program has two: the game's stage and, above it, the
/// native stage with alerts, spinner, text fields, splash and debug overlay.
class Stage : public Container {
public:
    Stage(double width, double height) : _size{0, 0, width, height} {}

    /// The game's own stage, and the one above it. Set by the program's start.
    static Stage*& game();
    static Stage*& native();

    const Rect& size() const { return _size; }
    Signal<>& resized() { return _resized; }
    void resize(double width, double height);

    /// Decides whether a new touch may begin on this stage.
    InputGate& gate() { return _gate; }

    /// Hands a touch to the tree; returns whether a node took it. A touch belongs to the node on which it began, and to
    /// all that this one lay in then: they hear of it to its end, whatever becomes of the others. The way ends at the
    /// position and may be left out.
    bool touch(Touch::Phase phase, Point position, std::span<const Point> way = {});

    /// The deepest node that a touch at this place would come to now, on whichever stage, or null.
    static Node* under(Point position);

    /// Whether a touch on the middle of a node would come to it now.
    static bool reaches(const Node& node);

    /// Taps the middle of a node for a player at the keyboard. Returns false, and does nothing, when no finger could.
    static bool tap(const Node& node);

    /// Turns the mouse wheel over a place.
    static void turnWheel(Point position, double steps);

    /// Calls the frame listeners of all nodes on this stage, in the order in which they began to listen.
    void tick(double seconds);

    /// Asks for one render event before the next drawing. Its listeners lay themselves out then, those of a higher
    /// priority first.
    void invalidate() { _invalid = true; }
    Signal<>& renderEvent(int priority = 0) { return _renderEvents[priority]; }
    void raiseRenderEvent();

    Rect contentBounds() const override { return _size; }

private:
    friend class Node;
    static std::vector<Weak<Node>>& frameListeners();
    /// The deepest node first, then what holds it, up to the stage.
    using Path = std::vector<Weak<Node>>;
    Path pathTo(Point position);
    Node* nearest(const Path& path) const;
    static void tell(const Path& path, const Touch& touch);

    Rect _size;
    Signal<> _resized;
    InputGate _gate;
    std::map<int, Signal<>, std::greater<>> _renderEvents;
    bool _invalid = false;
    Path _path; ///< to the node that the finger touches or the mouse hovers over
    bool _touching = false;
};
