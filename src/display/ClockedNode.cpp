#include "display/ClockedNode.h"

struct ClockedNode::Driver final : Animation {
    explicit Driver(ClockedNode* node) : node(node) {}
    bool advance(double seconds) override
    {
        const Ref<ClockedNode> held = node.get();
        if (held) held->advance(seconds);
        return held;
    }
    Weak<ClockedNode> node;
};

void ClockedNode::joinClock(AnimationClock& clock)
{
    if (!_driver) _driver = make<Driver>(this);
    clock.add(_driver);
}

void ClockedNode::leaveClock()
{
    if (_driver) _driver->leaveClock();
}

void ClockedNode::destroy()
{
    leaveClock();
    Node::destroy();
}

void ClockedNode::notifyStage(bool added)
{
    if (!added) leaveClock();
    Node::notifyStage(added);
}
