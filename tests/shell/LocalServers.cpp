#include "api/ServerVersionAPI.h"
#include "base/Background.h"
#include "base/Frame.h"
#include "base/Http.h"
#include "base/TestHome.h"
#include "model/ArdentideSetting.h"
#include "shell/LocalServer.h"

#include <csignal>
#include <sqlite3.h>
#include <thread>

#include <gtest/gtest.h>

namespace {
TEST(LocalServer, RefusesAGameWithAnotherKey)
{
    const TestHome home;
    const auto server = make<LocalServer>([] {}, SERVER);
    const TestHome other;
    ArdentideSetting::baseURL = server->address();
    const auto listener = make<Object>();
    std::string outcome;
    const auto request = make<ServerVersionAPI>();
    request->onComplete(listener, [&] { outcome = "welcome"; });
    request->onError(listener, [&](const APIErrorEvent& error) { outcome = error.errorMessage; });
    request->load();
    for (int i = 0; i < 100 && outcome.empty(); ++i) {
        settleBackground(1s);
        stepFrame(0s);
    }
    EXPECT_EQ(outcome, "Your game's cipher.key is not the one of this server.");
}

TEST(LocalServer, LetsTheWindowLiveOnWhileAnotherProgramHoldsTheAccounts)
{
    const TestHome home;
    make<LocalServer>([] {}, SERVER); // makes the accounts
    const auto file = settings::home() / "server.db";
    EXPECT_EQ(std::filesystem::status(file).permissions(), std::filesystem::perms(0600)) << "nobody else may read them";

    sqlite3* other = nullptr;
    ASSERT_EQ(sqlite3_open(file.c_str(), &other), SQLITE_OK);
    ASSERT_EQ(sqlite3_exec(other, "BEGIN IMMEDIATE", nullptr, nullptr, nullptr), SQLITE_OK);
    int frames = 0;
    const auto server = make<LocalServer>(
        [&] {
            if (++frames == 30) sqlite3_exec(other, "ROLLBACK", nullptr, nullptr, nullptr);
        },
        SERVER);
    sqlite3_close(other);
    EXPECT_GE(frames, 30);
}

std::string get(const std::string& address)
{
    std::string body = "nothing yet";
    const auto asking = make<Object>();
    fetch({.address = address}, asking, [&](HttpReply& r) { body = r.body; });
    for (int i = 0; i < 100 && body == "nothing yet"; ++i) {
        settleBackground(1s);
        stepFrame(0s);
    }
    return body;
}

bool answers(const std::string& address)
{
    return get(address + "api/server/version").find("version") != std::string::npos;
}

TEST(LocalServer, ServesThisPlayerAndNobodyElse)
{
    const TestHome home;
    const auto server = make<LocalServer>([] {}, SERVER);
    const std::string& address = server->address();
    EXPECT_TRUE(answers(address));
    EXPECT_FALSE(answers("http://127.0.0.2" + address.substr(address.rfind(':')))) << "the way for other machines";
    EXPECT_EQ(get(address + "trial?trouble=0"), "not found");
}

TEST(LocalServer, ComesBackWhereItWasWhenItDies)
{
    const TestHome home;
    const auto server = make<LocalServer>([] {}, SERVER);
    EXPECT_TRUE(answers(server->address()));
    kill(server->process(), SIGKILL);
    while (answers(server->address())) {
    }
    const auto deadline = std::chrono::steady_clock::now() + 20s; // another program may hold the port for a while
    do {
        stepFrames(1.1s);
        std::this_thread::sleep_for(10ms);
    } while (!answers(server->address()) && std::chrono::steady_clock::now() < deadline);
    EXPECT_TRUE(answers(server->address()));
}
}
