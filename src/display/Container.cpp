#include "display/Container.h"

#include "display/Renderer.h"
#include "display/Stage.h"

namespace {
/// What is scaled to nothing has no place for a touch.
bool isFlat(const Node& node)
{
    return node.scaleX() == 0 || node.scaleY() == 0;
}
}

Container::~Container()
{
    for (const auto& child : _children) child->_parent = nullptr;
}

void Container::destroy()
{
    const Ref<Container> self = this;
    Node::destroy();
    destroyChildren();
}

void Container::addChildAt(Ref<Node> child, std::size_t index)
{
    if (child->_parent == this) {
        _children.erase(_children.begin() + indexOf(child));
        _children.insert(_children.begin() + std::min(index, _children.size()), child);
        return;
    }
    child->removeFromParent();
    _children.insert(_children.begin() + std::min(index, _children.size()), child);
    child->_parent = this;
    if (stage()) child->notifyStage(true);
}

Ref<Node> Container::removeChildAt(std::size_t index)
{
    const Ref<Node> child = _children.at(index);
    if (stage()) child->notifyStage(false);
    // A listener may have moved or removed it already.
    if (child->_parent == this) {
        _children.erase(_children.begin() + indexOf(child));
        child->_parent = nullptr;
    }
    return child;
}

void Container::removeChild(Node* child)
{
    const std::size_t index = indexOf(child);
    if (index < _children.size()) removeChildAt(index);
}

void Container::removeChildren()
{
    while (!_children.empty()) removeChildAt(_children.size() - 1);
}

void Container::destroyChildren()
{
    while (!_children.empty()) {
        const Ref<Node> child = _children.back();
        child->destroy();
        if (child->_parent == this) removeChild(child);
    }
}

std::size_t Container::indexOf(const Node* child) const
{
    return std::find(_children.begin(), _children.end(), child) - _children.begin();
}

Rect Container::contentBounds() const
{
    Rect all;
    for (const auto& child : _children)
        if (child->visible()) all = all.united(child->bounds(this));
    return _clip ? all.intersection(*_clip) : all;
}

bool Container::contains(Point point) const
{
    return std::any_of(_children.begin(), _children.end(), [&](const Ref<Node>& child) {
        return !isFlat(*child) && child->contains(child->toParent().inverse() * point);
    });
}

Node* Container::hit(Point point)
{
    if (!visible() || !touchable()) return nullptr;
    for (auto child = _children.rbegin(); child != _children.rend(); ++child)
        if (Node* found = isFlat(**child) ? nullptr : (*child)->hit((*child)->toParent().inverse() * point))
            return found;
    return nullptr;
}

void Container::notifyStage(bool added)
{
    Node::notifyStage(added);
    for (const auto& child : std::vector(_children))
        if (child->_parent == this && (stage() != nullptr)) child->notifyStage(added);
}

void Container::draw(Renderer& renderer)
{
    if (_clip) renderer.pushClip(*_clip);
    if (_flatten) {
        if (!_flattened) _flattened = renderer.record([&] { drawChildren(renderer); });
        renderer.replay(*_flattened);
    }
    else {
        drawChildren(renderer);
    }
    if (_clip) renderer.popClip();
}

void Container::drawChildren(Renderer& renderer)
{
    // By index and by hold: laying out a child may add or remove others.
    for (std::size_t i = 0; i < _children.size(); ++i) {
        if (i + 4 < _children.size()) _children[i + 4]->expect();
        Ref<Node>(_children[i])->render(renderer);
    }
}

void Container::flatten()
{
    _flatten = true;
    _flattened = nullptr;
}

void Container::unflatten()
{
    _flatten = false;
    _flattened = nullptr;
}
