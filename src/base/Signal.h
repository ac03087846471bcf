#pragma once

#include "base/Callback.h"

/// Tells any number of listeners, in the order in which they were added.
///
///     Signal<int> levelUp;
///     levelUp.add(this, [this](int level) { celebrate(level); });
///     levelUp.dispatch(12);
///
/// Listeners may remove themselves or others while the signal runs; who was removed is not called any more, who
/// was added is called from the next time on.
template <class... Args>
class Signal {
public:
    /// Calls the function each time, as long as the owner lives. The returned callback's cut() removes it.
    template <class F>
    Callback<Args...> add(Object* owner, F function)
    {
        return listen(owner, std::move(function), false);
    }

    /// Calls the function the next time only.
    template <class F>
    Callback<Args...> addOnce(Object* owner, F function)
    {
        return listen(owner, std::move(function), true);
    }

    /// Removes all listeners of an owner.
    void remove(const Object* owner)
    {
        for (auto& listener : _listeners)
            if (listener.owner == owner) listener.callback.cut();
        prune();
    }

    void removeAll()
    {
        for (auto& listener : std::exchange(_listeners, {})) listener.callback.cut();
    }

    void dispatch(Args... args)
    {
        prune();
        const auto listeners = _listeners;
        for (auto listener : listeners) {
            if (listener.once)
                listener.callback.finish(args...);
            else
                listener.callback(args...);
        }
    }

    bool empty() const
    {
        for (const auto& listener : _listeners)
            if (listener.callback) return false;
        return true;
    }

private:
    struct Listener {
        Callback<Args...> callback;
        const Object* owner;
        bool once;
    };

    template <class F>
    Callback<Args...> listen(Object* owner, F function, bool once)
    {
        prune();
        _listeners.push_back({Callback<Args...>(owner, std::move(function)), owner, once});
        return _listeners.back().callback;
    }

    void prune()
    {
        std::erase_if(_listeners, [](const Listener& listener) { return !listener.callback; });
    }

    std::vector<Listener> _listeners;
};
