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

    /// Hands a touch to the tree; returns whether a node took it. A touch belongs to the node on which it began.
    bool touch(Touch::Phase phase, Point position);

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
    static void tellUpwards(Node* from, const Touch& touch);

    Rect _size;
    Signal<> _resized;
    InputGate _gate;
    std::map<int, Signal<>, std::greater<>> _renderEvents;
    bool _invalid = false;
    Weak<Node> _held;
    Weak<Node> _hovered;
    bool _touching = false;
};
