#include "base/Background.h"

#include "base/Trace.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace {
struct Workers {
    std::mutex mutex;
    std::condition_variable wanted;
    std::condition_variable finished;
    std::deque<std::function<void()>> work;
    std::vector<std::function<void()>> results;
    int busy = 0; // work that is waiting or under way, here or elsewhere

    void start()
    {
        for (int i = 0; i < 3; ++i) std::thread([this] { run(); }).detach();
    }

    void run()
    {
        for (;;) {
            std::unique_lock lock(mutex);
            wanted.wait(lock, [this] { return !work.empty(); });
            auto next = std::move(work.front());
            work.pop_front();
            lock.unlock();
            next();
            lock.lock();
            --busy;
            finished.notify_all();
        }
    }
};

Workers& workers()
{
    static auto* pool = [] {
        auto* made = new Workers; // its threads run until the process ends
        made->start();
        return made;
    }();
    return *pool;
}
}

void detail::runInBackground(std::function<void()> work)
{
    auto& pool = workers();
    std::lock_guard lock(pool.mutex);
    ++pool.busy;
    pool.work.push_back(std::move(work));
    pool.wanted.notify_one();
}

void detail::traceFailure()
{
    std::string what = "no reason given";
    try {
        throw;
    }
    catch (const std::exception& error) {
        what = error.what();
    }
    catch (...) {
    }
    post([what] { trace("Work in the background failed: ", what); });
}

void post(std::function<void()> function)
{
    auto& pool = workers();
    std::lock_guard lock(pool.mutex);
    pool.results.push_back(std::move(function));
    pool.finished.notify_all();
}

void deliverBackground()
{
    auto& pool = workers();
    std::unique_lock lock(pool.mutex);
    const auto results = std::exchange(pool.results, {});
    lock.unlock();
    for (const auto& result : results) result();
}

void settleBackground(Seconds patience)
{
    auto& pool = workers();
    std::unique_lock lock(pool.mutex);
    pool.finished.wait_for(lock, patience, [&] { return !pool.results.empty() || pool.busy == 0; });
}

BackgroundWork::BackgroundWork()
{
    auto& pool = workers();
    std::lock_guard lock(pool.mutex);
    ++pool.busy;
}

BackgroundWork::~BackgroundWork()
{
    auto& pool = workers();
    std::lock_guard lock(pool.mutex);
    --pool.busy;
    pool.finished.notify_all();
}
