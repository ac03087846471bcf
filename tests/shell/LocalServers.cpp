#include "base/Background.h"
#include "base/Frame.h"
#include "base/Http.h"
#include "base/TestHome.h"
#include "shell/LocalServer.h"

#include <csignal>

#include <gtest/gtest.h>

namespace {
TEST(LocalServer, ComesBackWhereItWasWhenItDies)
{
    const TestHome home;
    const auto server = make<LocalServer>(SERVER);
    const auto answers = [&] {
        std::string body = "nothing yet";
        const auto asking = make<Object>();
        fetch({.address = server->address() + "api/server/version"}, asking, [&](HttpReply& r) { body = r.body; });
        for (int i = 0; i < 100 && body == "nothing yet"; ++i) {
            settleBackground(1s);
            stepFrame(0s);
        }
        return body.find("version") != std::string::npos;
    };
    EXPECT_TRUE(answers());
    kill(server->process(), SIGKILL);
    while (answers()) {
    }
    stepFrames(1.1s);
    EXPECT_TRUE(answers());
}
}
