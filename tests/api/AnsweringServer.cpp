#include "api/AnsweringServer.h"

#include "base/Text.h"

#include <httplib.h>

AnsweringServer::AnsweringServer(Answer function) :
    _answer(std::move(function)), _server(std::make_unique<httplib::Server>())
{
    const auto answer = [this](const httplib::Request& request, httplib::Response& response) {
        std::lock_guard lock(_mutex);
        _requests.push_back({request.path.substr(1), request.method, request.params});
        if (_replies.empty() && _answer) _replies.push_back(_answer(_requests.back()));
        if (_replies.empty()) return void(response.status = 503);
        response.body = _replies.front();
        response.status = response.body == broken ? 503 : 200;
        _replies.erase(_replies.begin());
    };
    _server->Get(".*", answer);
    _server->Post(".*", answer);
    _server->set_keep_alive_max_count(1);
    address = str("http://127.0.0.1:", _server->bind_to_any_port("127.0.0.1"), "/");
    _thread = std::thread([this] { _server->listen_after_bind(); });
    while (!_server->is_running()) std::this_thread::yield();
}

AnsweringServer::~AnsweringServer()
{
    _server->stop();
    _thread.join();
}
