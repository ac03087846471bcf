#include "display/Stage.h"

Stage*& Stage::game()
{
    static Stage* stage = nullptr;
    return stage;
}

Stage*& Stage::native()
{
    static Stage* stage = nullptr;
    return stage;
}

void Stage::resize(double width, double height)
{
    _size = {0, 0, width, height};
    _resized.dispatch();
}

bool Stage::touch(Touch::Phase phase, Point position)
{
    if (phase == Touch::began) {
        _touching = _gate.open();
        _held = _touching ? hit(position) : nullptr;
    }
    const bool hovering = phase == Touch::hover && !_touching;
    const Ref<Node> target = hovering ? (_gate.open() ? hit(position) : nullptr) : _held.get();
    if (phase == Touch::ended) {
        _touching = false;
        _held = nullptr;
    }
    if (const Ref<Node> left = _hovered.get(); left && left != target)
        tellUpwards(left, {Touch::hover, position, target});
    _hovered = hovering ? target.get() : nullptr;
    if (target) tellUpwards(target, {phase, position, target});
    return target != nullptr;
}

void Stage::tellUpwards(Node* from, const Touch& touch)
{
    // The way up is settled first, since a handler may take the whole page away. What the mouse leaves is told only as
    // far up as it leaves it.
    std::vector<Ref<Node>> path;
    for (Node* node = from; node && (from == touch.target || !touch.target || !touch.target->isInside(node));
         node = node->parent())
        path.emplace_back(node);
    for (const auto& node : path)
        if (node->_events) node->_events->touched.dispatch(touch);
}

void Stage::tick(double seconds)
{
    auto& listening = frameListeners();
    for (std::size_t i = 0; i < listening.size(); ++i) { // a listener that joins now is heard in this frame
        const Ref<Node> node = listening[i].get();
        if (node && node->stage() == this) node->_events->frame.dispatch(seconds);
    }
    std::erase_if(listening, [](const Weak<Node>& node) { return !node || node->_events->frame.empty(); });
}

void Stage::raiseRenderEvent()
{
    if (!std::exchange(_invalid, false)) return;
    for (auto& [priority, event] : _renderEvents) event.dispatch();
}

std::vector<Weak<Node>>& Stage::frameListeners()
{
    static auto* nodes = new std::vector<Weak<Node>>;
    return *nodes;
}
