#pragma once

#include <chrono>
#include <map>
#include <mutex>
#include <thread>

/// Keeps an eye on the lines to the clients. One that sends its request or takes its answer drop by drop would hold its
/// place for ever, since it is never quite silent; it is cut.
class Lines {
public:
    /// How long a whole request may take to arrive, and an answer to leave.
    explicit Lines(std::chrono::seconds patience);

    /// It is the client's turn: to send a request, or to take its answer.
    void await(int socket);

    /// The server has the whole request and may work on it for as long as it likes.
    void work(int socket);

    void close(int socket);

private:
    using Clock = std::chrono::steady_clock;

    void set(int socket, Clock::time_point end);
    void watch(const std::stop_token& closing);

    const std::chrono::seconds _patience;
    std::mutex _mutex;
    std::map<int, Clock::time_point> _ends; // by socket
    std::jthread _watch;                    // the last member, so that it ends first
};
