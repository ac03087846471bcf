#include "base/Http.h"
#include "base/Background.h"
#include "base/Frame.h"

#include <atomic>
#include <gtest/gtest.h>
#include <httplib.h>
#include <thread>

namespace {
/// A web server on this machine for each test.
struct Http : testing::Test {
    httplib::Server server;
    int port = server.bind_to_any_port("127.0.0.1");
    std::thread thread;
    std::string base = "http://127.0.0.1:" + std::to_string(port) + "/";
    Ref<Object> page = make<Object>();
    std::vector<HttpReply> replies;
    std::atomic<bool> over = false;

    Http()
    {
        server.Get("/echo", [](const httplib::Request& request, httplib::Response& response) {
            response.body = request.get_param_value("text");
        });
        server.Post("/echo",
                    [](const httplib::Request& request, httplib::Response& response) { response.body = request.body; });
        server.Get("/cookie", [](const httplib::Request& request, httplib::Response& response) {
            response.body = request.get_header_value("Cookie");
            response.set_header("Set-Cookie", "session=7");
        });
        server.Get("/slow", [this](const httplib::Request&, httplib::Response&) { over.wait(false); });
        server.Get("/drops", [](const httplib::Request&, httplib::Response& response) {
            response.set_content_provider(6, "text/plain", [](std::size_t, std::size_t, httplib::DataSink& sink) {
                std::this_thread::sleep_for(400ms);
                return sink.write("x", 1);
            });
        });
        server.set_keep_alive_max_count(1);
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();
    }
    ~Http() override
    {
        over = true;
        over.notify_all();
        server.stop();
        thread.join();
    }

    Callback<HttpReply&> ask(HttpRequest request)
    {
        return fetch(std::move(request), page, [this](HttpReply& reply) { replies.push_back(reply); });
    }

    HttpReply answer(HttpRequest request)
    {
        const auto before = replies.size();
        ask(std::move(request));
        EXPECT_EQ(replies.size(), before) << "never inside the call";
        for (int frame = 0; frame < 100 && replies.size() == before; ++frame) {
            settleBackground(5s);
            stepFrame(0s);
        }
        return replies.size() == before + 1 ? replies.back() : HttpReply{"", "no reply"};
    }
};

TEST_F(Http, ParametersArriveWhole)
{
    const auto text = "1+1=2 & ก/" + std::string(7000, 'f'); // a duel's turn makes long addresses
    EXPECT_EQ(answer({.address = base + "echo", .parameters = {{"text", text}, {"nocache", "1"}}}).body, text);
    EXPECT_EQ(answer({.address = base + "echo?text=a", .parameters = {{"b", "c"}}}).body, "a");
    EXPECT_EQ(answer({.address = base + "echo", .parameters = {{"a", "1 2"}, {"b", ""}}, .post = true}).body,
              "a=1%202&b=");
}

TEST_F(Http, OnlyRequestsThatAskForItShareTheCookies)
{
    answer({.address = base + "cookie"});
    EXPECT_EQ(answer({.address = base + "cookie", .cookies = true}).body, "");
    EXPECT_EQ(answer({.address = base + "cookie", .cookies = true}).body, "session=7");
    EXPECT_EQ(answer({.address = base + "cookie"}).body, "");
}

TEST_F(Http, FailuresAreToldWithoutTheAddress)
{
    EXPECT_EQ(answer({.address = base + "nothing?xtoken=secret"}).error, "HTTP status 404");
    EXPECT_NE(answer({.address = base + "slow?xtoken=secret", .timeout = 1s}).error, "");
    for (const char* address : {"http://127.0.0.1:1/?xtoken=secret", "file:///etc/passwd", "nonsense"}) {
        const auto error = answer({.address = address}).error;
        EXPECT_NE(error, "") << address;
        EXPECT_EQ(error.find("secret"), std::string::npos) << error;
    }
}

TEST_F(Http, ASlowLineMayTakeItsTime)
{
    EXPECT_EQ(answer({.address = base + "drops", .timeout = 2s}).body, "xxxxxx"); // takes 2.4 s
}

TEST_F(Http, AMachineThatNeverPicksUpIsGivenUpSooner)
{
    // With one who waits in line, this door is full. The next knock gets no answer, as behind a firewall.
    sockaddr_in place{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
    socklen_t size = sizeof place;
    auto* const address = reinterpret_cast<sockaddr*>(&place);
    const int door = socket(AF_INET, SOCK_STREAM, 0), waiting = socket(AF_INET, SOCK_STREAM, 0);
    ASSERT_EQ(bind(door, address, size) + listen(door, 0) + getsockname(door, address, &size), 0);
    ASSERT_EQ(connect(waiting, address, size), 0);
    const auto start = std::chrono::steady_clock::now();
    const std::string full = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port));
    EXPECT_NE(answer({.address = full, .timeout = 6s}).error, "");
    EXPECT_LT(std::chrono::steady_clock::now() - start, 5s);
    close(waiting);
    close(door);
}

TEST_F(Http, AClosedRequestAndOneWithoutItsOwnerStaySilent)
{
    ask({.address = base + "slow"}).cut();
    ask({.address = base + "slow"});
    page->destroy();
    stepFrame(0s);
    const auto start = std::chrono::steady_clock::now();
    settleBackground(5s);
    stepFrame(0s);
    EXPECT_TRUE(replies.empty());
    EXPECT_LT(std::chrono::steady_clock::now() - start, 4s) << "nobody waits for them any more";
}
}
