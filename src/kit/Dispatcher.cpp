#include "kit/Dispatcher.h"

#include <algorithm>
#include <map>

namespace {
std::map<std::type_index, Dispatcher>& dispatchers()
{
    static auto* all = new std::map<std::type_index, Dispatcher>;
    return *all;
}
}

Dispatcher& Dispatcher::of(std::type_index command)
{
    return dispatchers()[command];
}

Dispatcher* Dispatcher::find(std::type_index command)
{
    const auto found = dispatchers().find(command);
    return found == dispatchers().end() ? nullptr : &found->second;
}

void Dispatcher::add(Object* owner, std::function<void(Command&)> handler)
{
    Callback<Command&> callback(owner, std::move(handler));
    const auto listed = std::find_if(_entries.begin(), _entries.end(), [owner](const Entry& entry) {
        return owner && entry.owner == owner && entry.handler;
    });
    if (listed == _entries.end())
        _entries.push_back({owner, std::move(callback)});
    else
        std::exchange(listed->handler, std::move(callback)).cut();
}

void Dispatcher::remove(const Object* owner)
{
    for (auto& entry : _entries)
        if (entry.owner == owner) entry.handler.cut();
}

void Dispatcher::dispatch(Command& command)
{
    if (_dispatching == 0) std::erase_if(_entries, [](const Entry& entry) { return !entry.handler; });
    struct Depth {
        int& depth;
        explicit Depth(int& depth) : depth(++depth) {}
        ~Depth() { --depth; }
    } within(_dispatching);
    for (std::size_t i = 0; i < _entries.size(); ++i) {
        const auto handler = _entries[i].handler; // binding may move the list
        handler(command);
    }
}
