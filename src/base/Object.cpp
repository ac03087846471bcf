#include "base/Object.h"

#include <algorithm>

namespace {
/// What a thread has dropped and not freed yet. The server plays duels with such objects, too, on a thread for each
/// line.
struct Leftovers {
    std::vector<Object*> dropped;
    std::vector<std::shared_ptr<void>> discarded;
};
thread_local Leftovers* waiting = nullptr; // a plain pointer outlives every static object

Leftovers& leftovers()
{
    if (!waiting) waiting = new Leftovers;
    return *waiting;
}
}

Object::~Object()
{
    cutLinks();
    if (_life) {
        _life->object = nullptr;
        if (_life->watchers == 0) delete _life;
    }
}

void Object::destroy()
{
    _destroyed = true;
    cutLinks();
}

void Object::release()
{
    if (--_references > 0 || _dropped) return;
    _dropped = true;
    leftovers().dropped.push_back(this);
}

void Object::own(const std::shared_ptr<Link>& link)
{
    if (ended()) return link->cut();
    if (_links.size() >= _pruneAt) {
        std::erase_if(_links, [](const auto& old) { return old.expired() || !old.lock()->live(); });
        _pruneAt = std::max<std::size_t>(16, _links.size() * 2);
    }
    _links.push_back(link);
}

void Object::cutLinks()
{
    for (const auto& held : std::exchange(_links, {}))
        if (auto link = held.lock()) link->cut();
}

Object::Life* Object::watch()
{
    if (!_life) _life = new Life{this, 0};
    ++_life->watchers;
    return _life;
}

void Object::unwatch(Life* life)
{
    if (--life->watchers > 0 || life->object) return;
    delete life;
}

void Object::discard(std::shared_ptr<void> remains)
{
    leftovers().discarded.push_back(std::move(remains));
}

void Object::reap()
{
    while (waiting) {
        const std::unique_ptr<Leftovers> now(std::exchange(waiting, nullptr));
        now->discarded.clear();
        for (Object* object : now->dropped) {
            object->_dropped = false;
            if (object->_references == 0) delete object;
        }
    }
}
