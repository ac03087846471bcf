#pragma once

#include "base/Object.h"

#include <functional>

/// A function that an owner wants to have called later. It is never called once the owner has ended.
///
/// The function may take the arguments or ignore them all. Without an owner (nullptr) it lives as long as the
/// program does.
template <class... Args>
class Callback {
public:
    Callback() = default;

    template <class F>
    Callback(Object* owner, F function) : _link(std::make_shared<Bound>())
    {
        if constexpr (std::is_invocable_v<F&, Args...>)
            _link->function = std::make_shared<Function>(std::move(function));
        else
            _link->function =
                std::make_shared<Function>([function = std::move(function)](Args...) mutable { function(); });
        if (owner) owner->own(_link);
    }

    /// Calls the function, if there still is somebody to call.
    void operator()(Args... args) const
    {
        if (!_link) return;
        if (auto function = _link->function) (*function)(args...);
    }

    /// Calls the function for the last time, so that a completion comes exactly once.
    void finish(Args... args)
    {
        if (!_link) return;
        auto function = _link->function;
        _link->cut();
        if (function) (*function)(args...);
    }

    /// True while a call would reach the function.
    explicit operator bool() const { return _link && _link->live(); }

    /// Never calls again.
    void cut()
    {
        if (_link) _link->cut();
    }

private:
    using Function = std::function<void(Args...)>;
    struct Bound final : Link {
        std::shared_ptr<Function> function;
        void cut() override
        {
            if (function) Object::discard(std::exchange(function, nullptr));
        }
        bool live() const override { return function != nullptr; }
    };
    std::shared_ptr<Bound> _link;
};
