/*
 * Brings touches, wheel turns, frames and render events to the nodes of a display tree. A touch
 * that begins fixes a path from the deepest node hit up to the stage, and its later phases go to
 * that path without a new search. Paths and the list of frame listeners hold nodes weakly, so
 * handlers may destroy nodes while an event is on its way.
 */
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

bool Stage::touch(Touch::Phase phase, Point position, std::span<const Point> way)
{
    if (way.empty()) way = {&position, 1};
    // While no touch is under way, each call looks anew, which lets hovering follow the mouse. A
    // closed gate, or a move or end without a beginning, leaves the path empty.
    if (phase == Touch::began || !_touching) {
        const bool looks = phase == Touch::began || phase == Touch::hover;
        Path left = std::exchange(_path, looks && _gate.open() ? pathTo(position) : Path());
        _touching = phase == Touch::began && _gate.open();
        // Nodes on both paths have not been left. From one button to another in the same panel,
        // only the first button hears that the pointer went elsewhere.
        std::erase_if(left, [this](const Weak<Node>& node) {
            return std::any_of(_path.begin(), _path.end(),
                               [&](const auto& other) { return other.get() == node.get(); });
        });
        tell(left, {Touch::hover, position, nearest(_path), way});
    }
    // A copy is told, and the state is reset before that, so a handler that calls touch() again
    // neither changes this loop nor has its new path cleared.
    const Path path = _path;
    if (phase == Touch::ended) {
        _touching = false;
        _path.clear();
    }
    tell(path, {phase, position, nearest(path), way});
    return !path.empty();
}

Stage::Path Stage::pathTo(Point position)
{
    Path path;
    for (Node* node = hit(position); node; node = node->parent()) path.emplace_back(node);
    return path;
}

// Passes over nodes that were destroyed or taken off this stage during the touch, so the target
// may become what held them.
Node* Stage::nearest(const Path& path) const
{
    for (const auto& node : path)
        if (node && node->stage() == this) return node.get();
    return nullptr;
}

void Stage::tell(const Path& path, const Touch& touch)
{
    const Ref<Node> target = touch.target; // a handler may take the whole page away
    for (const auto& held : path)
        if (const Ref<Node> node = held.get(); node && node->_events) node->_events->touched.dispatch(touch);
}

Node* Stage::under(Point position)
{
    // The native stage lies above and is asked first. A stage with a closed gate hides nothing
    // below it.
    for (Stage* stage : {native(), game()})
        if (stage && stage->_gate.open())
            if (Node* const found = stage->hit(position)) return found;
    return nullptr;
}

bool Stage::reaches(const Node& node)
{
    const Node* const found = under(node.bounds(nullptr).middle());
    return found && found->isInside(&node);
}

bool Stage::tap(const Node& node)
{
    if (!reaches(node) || node.stage()->_touching) return false;
    // The stage and the point are kept because the handlers of the first phase may move or remove
    // the node.
    const Ref<Stage> stage = node.stage();
    const Point middle = node.bounds(nullptr).middle();
    for (const auto phase : {Touch::began, Touch::ended}) stage->touch(phase, middle);
    return true;
}

void Stage::turnWheel(Point position, double steps)
{
    WheelTurn turn{steps};
    for (Ref<Node> node = under(position); node && !turn.used; node = node->parent())
        if (node->_events) node->_events->wheelTurned.dispatch(turn);
}

void Stage::tick(double seconds)
{
    auto& listening = frameListeners();
    // Counted by index, since a joining listener can make the vector move its elements.
    for (std::size_t i = 0; i < listening.size(); ++i) { // a listener that joins now is heard in this frame
        const Ref<Node> node = listening[i].get();
        if (node && node->stage() == this) node->_events->frame.dispatch(seconds);
    }
    // Cleaned only after the loop, so that no index shifts under it. The list serves all stages;
    // living listeners of another one stay.
    std::erase_if(listening, [](const Weak<Node>& node) { return !node || node->_events->frame.empty(); });
}

void Stage::raiseRenderEvent()
{
    // Cleared before the listeners run, so an invalidate() from one of them holds for the next
    // time.
    if (!std::exchange(_invalid, false)) return;
    for (auto& [priority, event] : _renderEvents) event.dispatch();
}

std::vector<Weak<Node>>& Stage::frameListeners()
{
    static auto* nodes = new std::vector<Weak<Node>>;
    return *nodes;
}
