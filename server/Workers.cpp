#include "server/Workers.h"

Workers::Workers(unsigned count)
{
    for (unsigned i = 0; i < count; ++i)
        _threads.emplace_back([this](const std::stop_token& closing) { serve(closing); });
}

void Workers::run(const std::function<void()>& work)
{
    std::packaged_task<void()> task(work);
    auto done = task.get_future();
    {
        const std::lock_guard lock(_mutex);
        _waiting.push(std::move(task));
    }
    _arrival.notify_one();
    done.get();
}

void Workers::serve(const std::stop_token& closing)
{
    std::unique_lock lock(_mutex);
    while (_arrival.wait(lock, closing, [this] { return !_waiting.empty(); })) {
        auto task = std::move(_waiting.front());
        _waiting.pop();
        lock.unlock();
        task();
        lock.lock();
    }
}
