#pragma once

#include "base/Text.h"

#include <httplib.h>
#include <mutex>
#include <thread>

/// A game server that answers each request with the next of the replies it was given.
class AnsweringServer {
public:
    struct Request {
        std::string path;
        std::string method;
        httplib::Params parameters;
        std::string operator[](const std::string& name) const
        {
            const auto found = parameters.find(name);
            return found == parameters.end() ? "(none)" : found->second;
        }
    };

    AnsweringServer()
    {
        const auto answer = [this](const httplib::Request& request, httplib::Response& response) {
            std::lock_guard lock(_mutex);
            _requests.push_back({request.path.substr(1), request.method, request.params});
            if (_replies.empty()) return void(response.status = 503);
            response.body = _replies.front();
            response.status = response.body == broken ? 503 : 200;
            _replies.erase(_replies.begin());
        };
        _server.Get(".*", answer);
        _server.Post(".*", answer);
        _server.set_keep_alive_max_count(1);
        address = str("http://127.0.0.1:", _server.bind_to_any_port("127.0.0.1"), "/");
        _thread = std::thread([this] { _server.listen_after_bind(); });
        while (!_server.is_running()) std::this_thread::yield();
    }
    ~AnsweringServer()
    {
        _server.stop();
        _thread.join();
    }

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
    httplib::Server _server;
    std::thread _thread;
    std::mutex _mutex;
    std::vector<std::string> _replies;
    std::vector<Request> _requests;
};
