#pragma once

#include <condition_variable>
#include <functional>
#include <future>
#include <mutex>
#include <queue>
#include <thread>
#include <vector>

/// A few threads for work that takes long. First come, first served, so that nobody waits much longer than the others;
/// and each thread keeps the memory that its work has filled, which saves most of the time of a password's hash.
class Workers {
public:
    explicit Workers(unsigned count);

    /// Returns when the work is done, and throws what it throws.
    void run(const std::function<void()>& work);

private:
    void serve(const std::stop_token& closing);

    std::mutex _mutex;
    std::condition_variable_any _arrival;
    std::queue<std::packaged_task<void()>> _waiting;
    std::vector<std::jthread> _threads; // the last member, so that they end first
};
