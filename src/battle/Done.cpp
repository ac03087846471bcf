#include "battle/Done.h"

#include "base/Timer.h"

#include <algorithm>

struct Done::Wait {
    static std::vector<const Wait*>& open()
    {
        static auto* waits = new std::vector<const Wait*>; // outlives every static object
        return *waits;
    }

    Wait(std::string what, Object* owner, std::function<void()> next) :
        what(std::move(what)), owner(owner), next(owner, std::move(next))
    {
        open().push_back(this);
    }

    ~Wait()
    {
        leave();
        // What could have called has gone: go on, but not in the middle of whoever let go of it.
        if (next) after(0s, owner.get(), [next = next]() mutable { next.finish(); });
    }

    void leave() { std::erase(open(), this); }

    const std::string what;
    const Weak<Object> owner;
    Callback<> next;
};

Done::Done(std::string what, Object* owner, std::function<void()> next) :
    _wait(std::make_shared<Wait>(std::move(what), owner, std::move(next)))
{
}

void Done::operator()() const
{
    if (!_wait) return;
    const auto wait = _wait; // the function may drop the last one that holds this
    wait->leave();
    wait->next.finish();
}

void Done::forget()
{
    if (_wait) _wait->next.cut();
    _wait = nullptr;
}

Done::operator bool() const
{
    return _wait && _wait->next;
}

std::vector<std::string> Done::waiting()
{
    std::vector<std::string> names;
    for (const auto* wait : Wait::open())
        if (wait->next) names.push_back(wait->what);
    return names;
}

struct AllDone::Count {
    explicit Count(Done whole) : whole(std::move(whole)) {}
    void oneLess()
    {
        if (--open == 0) whole();
    }

    int open = 1; // the scope itself
    Done whole;
};

AllDone::AllDone(Done whole) : _count(std::make_shared<Count>(std::move(whole))) {}

AllDone::~AllDone()
{
    _count->oneLess();
}

Done AllDone::one(std::string what)
{
    ++_count->open;
    Object* const owner = _count->whole._wait ? _count->whole._wait->owner.get() : nullptr;
    return {std::move(what), owner, [count = _count] { count->oneLess(); }};
}
