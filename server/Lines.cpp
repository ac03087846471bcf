#include "server/Lines.h"

#include <condition_variable>
#include <sys/socket.h>

Lines::Lines(std::chrono::seconds patience) :
    _patience(patience), _watch([this](const std::stop_token& closing) { watch(closing); })
{
}

void Lines::await(int socket)
{
    set(socket, Clock::now() + _patience);
}

void Lines::work(int socket)
{
    set(socket, Clock::time_point::max());
}

void Lines::close(int socket)
{
    const std::lock_guard lock(_mutex);
    _ends.erase(socket);
}

void Lines::set(int socket, Clock::time_point end)
{
    const std::lock_guard lock(_mutex);
    _ends.insert_or_assign(socket, end);
}

void Lines::watch(const std::stop_token& closing)
{
    std::condition_variable_any never;
    std::unique_lock lock(_mutex);
    while (!never.wait_for(lock, closing, std::chrono::seconds(1), [&] { return closing.stop_requested(); })) {
        const auto now = Clock::now();
        for (const auto& [socket, end] : _ends)
            if (end < now) shutdown(socket, SHUT_RDWR); // its thread finds it closed, and tidies up
    }
}
