#pragma once

#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace httplib {
class Server;
}

/// A game server that answers each request with the next of the replies it was given, or as a function says.
class AnsweringServer {
public:
    struct Request {
        std::string path;
        std::string method;
        std::multimap<std::string, std::string> parameters;
        std::string operator[](const std::string& name) const
        {
            const auto found = parameters.find(name);
            return found == parameters.end() ? "(none)" : found->second;
        }
    };

    using Answer = std::function<std::string(const Request&)>;
    explicit AnsweringServer(Answer function = {}); ///< runs on another thread
    ~AnsweringServer();

    static constexpr auto broken = "(broken connection)";

    void reply(std::string text)
    {
        std::lock_guard lock(_mutex);
        _replies.push_back(std::move(text));
    }

    /// No answer leaves while this is held.
    [[nodiscard]] auto hold() { return std::unique_lock(_mutex); }

    std::vector<Request> requests()
    {
        std::lock_guard lock(_mutex);
        return _requests;
    }

    std::string address;

private:
    const Answer _answer;
    std::unique_ptr<httplib::Server> _server;
    std::thread _thread;
    std::mutex _mutex;
    std::vector<std::string> _replies;
    std::vector<Request> _requests;
};
