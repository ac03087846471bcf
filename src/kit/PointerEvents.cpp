#include "kit/PointerEvents.h"

PointerEvents::PointerEvents(Node* node) : _node(node)
{
    node->touched().add(node, [this](const Touch& touch) { hear(touch); });
}

void PointerEvents::hear(const Touch& touch)
{
    const bool inside = touch.target && touch.target->isInside(_node) && _node->contains(touch.position(*_node));
    switch (touch.phase) {
    case Touch::began: over(true); return pressed.dispatch();
    case Touch::hover:
    case Touch::moved:
    case Touch::stationary: return over(inside);
    case Touch::ended:
        if (inside) released.dispatch();
        over(false);
        if (inside) clicked.dispatch();
    }
}

void PointerEvents::over(bool value)
{
    if (std::exchange(_over, value) != value) (value ? entered : left).dispatch();
}
