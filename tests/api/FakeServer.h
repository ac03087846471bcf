#pragma once

#include "api/AnsweringServer.h"
#include "api/RequestHost.h"
#include "base/Background.h"
#include "base/Frame.h"
#include "base/TestHome.h"
#include "base/Text.h"
#include "model/ArdentideSetting.h"
#include "model/UserData.h"

#include <gmock/gmock.h>

/// A signed-in player and a server that answers what it is told to.
class FakeServer : public testing::Test {
protected:
    FakeServer()
    {
        ArdentideSetting::baseURL = _server.address;

        player->xToken = "token";
        player->id("77");
        UserData::setUser(player);
        requestHost = {};
        requestHost.showSpinner = [this](auto) { seen.push_back("spinner"); };
        requestHost.hideSpinner = [this](auto) { seen.push_back("no spinner"); };
        requestHost.freeze = [this](auto) { seen.push_back("freeze"); };
        requestHost.unFreeze = [this](auto) { seen.push_back("unfreeze"); };
        requestHost.alertWord = [this](const std::string& word) { seen.push_back("alert " + word); };
        requestHost.alert = [this](const std::string& text) { seen.push_back("alert " + text); };
    }

    ~FakeServer() override
    {
        requestHost = {};
        UserData::reset();
        listener->destroy();
        Object::reap();
    }

    static constexpr auto broken = AnsweringServer::broken;

    void reply(std::string text) { _server.reply(std::move(text)); }
    std::vector<AnsweringServer::Request> requests() { return _server.requests(); }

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
        ask(request);
        return request;
    }

    /// The same for one that already has its listeners.
    void ask(const auto& request)
    {
        request->load();
        settle();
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
    AnsweringServer _server;
};
