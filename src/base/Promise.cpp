#include "base/Promise.h"

#include "base/Timer.h"

namespace {
struct Promise {
    Callback<bool> callback;
    ~Promise()
    {
        if (callback) after(0s, nullptr, [callback = callback]() mutable { callback.finish(true); });
    }
};
}

std::function<void()> promise(Callback<bool> callback)
{
    const std::shared_ptr<Promise> kept(new Promise{std::move(callback)});
    return [kept] { kept->callback.finish(false); };
}
