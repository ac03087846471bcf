#pragma once

#include "api/RequestHost.h"
#include "base/Background.h"
#include "base/Frame.h"
#include "base/TestHome.h"
#include "base/Text.h"
#include "model/ArdentideSetting.h"
#include "model/UserData.h"

#include <gmock/gmock.h>
#include <httplib.h>
#include <mutex>
#include <thread>

/// A signed-in player and a game server that answers each request with the next of the replies it was given.
class FakeServer : public testing::Test {
protected:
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

    FakeServer()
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
        ArdentideSetting::baseURL = str("http://127.0.0.1:", _server.bind_to_any_port("127.0.0.1"), "/");
        _thread = std::thread([this] { _server.listen_after_bind(); });
        while (!_server.is_running()) std::this_thread::yield();

        player->xToken = "token";
        player->id("77");
        UserData::setUser(player);
        requestHost = {};
        requestHost.showSpinner = [this] { seen.push_back("spinner"); };
        requestHost.hideSpinner = [this] { seen.push_back("no spinner"); };
        requestHost.freeze = [this] { seen.push_back("freeze"); };
        requestHost.unFreeze = [this] { seen.push_back("unfreeze"); };
        requestHost.alertWord = [this](const std::string& word) { seen.push_back("alert " + word); };
        requestHost.alert = [this](const std::string& text) { seen.push_back("alert " + text); };
    }

    ~FakeServer() override
    {
        requestHost = {};
        UserData::reset();
        listener->destroy();
        Object::reap();
        _server.stop();
        _thread.join();
    }

    static constexpr auto broken = "(broken connection)";

    void reply(std::string text)
    {
        std::lock_guard lock(_mutex);
        _replies.push_back(std::move(text));
    }

    std::vector<Request> requests()
    {
        std::lock_guard lock(_mutex);
        return _requests;
    }

    /// Lets everything that is under way arrive.
    void settle()
    {
        for (int quiet = 0; quiet < 3; ++quiet) {
            settleBackground(5s);
            stepFrame(0s);
        }
    }

    /// Loads a request with listeners and lets its answer arrive; "complete" or the error, in seen.
    template <class Request>
    Ref<Request> run(Ref<Request> request)
    {
        listen(request);
        request->load();
        settle();
        return request;
    }

    template <class Request>
    void listen(const Ref<Request>& request)
    {
        request->onComplete(listener, [this] { seen.push_back("complete"); });
        request->onError(listener,
                         [this](const auto& error) { seen.push_back(str(error.code, " ", error.errorMessage)); });
    }

    TestHome home;
    Ref<UserData> player = make<UserData>();
    Ref<Object> listener = make<Object>();
    std::vector<std::string> seen;

private:
    httplib::Server _server;
    std::thread _thread;
    std::mutex _mutex;
    std::vector<std::string> _replies;
    std::vector<Request> _requests;
};
