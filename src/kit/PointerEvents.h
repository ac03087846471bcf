#pragma once

#include "display/Node.h"

/// What the mouse or a finger does to a node. A finger is over a node only while it touches.
class PointerEvents {
public:
    explicit PointerEvents(Node* node);

    Signal<> entered, left, pressed;
    Signal<> released; ///< over the node
    Signal<> clicked;  ///< pressed and released over the node, after released

private:
    void hear(const Touch& touch);
    void over(bool value);

    Node* _node;
    bool _over = false;
};
