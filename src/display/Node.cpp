#include "display/Node.h"

#include "display/DisplacementFilter.h"
#include "display/Renderer.h"
#include "display/Stage.h"

#include <cxxabi.h>

Point Touch::position(const Node& space) const
{
    return space.stageToLocal(stagePosition);
}

Node::~Node() = default;

void Node::destroy()
{
    if (!ended()) {
        const Ref<Node> self = this;
        removeFromParent();
        stopTweens(this);
        Object::destroy();
    }
}

double Node::width() const
{
    return bounds(_parent).width;
}

double Node::height() const
{
    return bounds(_parent).height;
}

void Node::width(double value)
{
    scaleX(1);
    const double natural = width();
    if (natural != 0) scaleX(value / natural);
}

void Node::height(double value)
{
    scaleY(1);
    const double natural = height();
    if (natural != 0) scaleY(value / natural);
}

Rect Node::bounds(const Node* space) const
{
    if (space == this) return contentBounds();
    if (space == _parent && _parent) return toParent().around(contentBounds());
    const Matrix toSpace = space ? space->toStage().inverse() * toStage() : toStage();
    return toSpace.around(contentBounds());
}

Matrix Node::toParent() const
{
    Matrix m;
    if (_rotation == 0) {
        m = {_scaleX, 0, 0, _scaleY, 0, 0};
    }
    else {
        const auto angle = float(_rotation); // exact enough for the screen, and twice as fast
        const double cosine = std::cos(angle), sine = std::sin(angle);
        m = {cosine * _scaleX, sine * _scaleX, -sine * _scaleY, cosine * _scaleY, 0, 0};
    }
    m.tx = _x - m.a * _pivotX - m.c * _pivotY;
    m.ty = _y - m.b * _pivotX - m.d * _pivotY;
    return m;
}

Matrix Node::toStage() const
{
    return _parent ? _parent->toStage() * toParent() : toParent();
}

void Node::removeFromParent()
{
    if (_parent) _parent->removeChild(this);
}

Stage* Node::stage() const
{
    const Node* root = this;
    while (root->_parent) root = root->_parent;
    return dynamic_cast<Stage*>(const_cast<Node*>(root));
}

bool Node::isInside(const Node* ancestor) const
{
    const Node* node = this;
    while (node && node != ancestor) node = node->_parent;
    return node != nullptr;
}

Node* Node::hit(Point point)
{
    return _visible && _touchable && contains(point) ? this : nullptr;
}

Signal<double>& Node::eachFrame()
{
    auto& signal = events().frame;
    auto& listening = Stage::frameListeners();
    const auto isThis = [this](const Weak<Node>& node) { return node.get() == this; };
    if (std::none_of(listening.begin(), listening.end(), isThis)) listening.emplace_back(this);
    return signal;
}

Node::Events& Node::events()
{
    if (!_events) _events = std::make_unique<Events>();
    return *_events;
}

void Node::notifyStage(bool added)
{
    if (_events) (added ? _events->added : _events->removed).dispatch();
}

void Node::filter(DisplacementFilter* filter)
{
    _filter = filter;
}

void Node::render(Renderer& renderer)
{
    if (!_visible || _alpha <= 0 || _scaleX == 0 || _scaleY == 0) return;
    renderer.enter(toParent(), _alpha, _blendMode);
    if (_filter) {
        renderer.beginFilter();
        draw(renderer);
        renderer.endFilter(static_cast<DisplacementFilter&>(*_filter), contentBounds());
    }
    else {
        draw(renderer);
    }
    renderer.leave();
}

std::string Node::kind() const
{
    int status = 0;
    const std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(typeid(*this).name(), nullptr, nullptr, &status), std::free);
    const std::string whole = status == 0 ? name.get() : typeid(*this).name();
    return whole.substr(whole.rfind(':') + 1); // without namespaces
}
