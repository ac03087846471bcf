#include "api/AnsweringServer.h"
#include "menu/MenuTest.h"
#include "menu/hub/MainSettingViewController.h"

namespace {
struct Notifications : MenuTest {
    Notifications()
    {
        ArdentideSetting::baseURL = server.address;
        player->xToken = "token";
        for (const char* data : {"'chat':'12:3,40:1','gift':1,'duel':0,'friend_request':0,'friend_room':1",
                                 "'chat':null,'gift':0,'duel':0,'friend_request':0,'friend_room':0"})
        {
            std::string reply = std::string("{'success':true,'data':{") + data + "}}";
            std::ranges::replace(reply, '\'', '"');
            server.reply(reply);
        }
        server.reply("{\"error\":\"Not now\"}");
        show(make<MainSettingViewController>());
    }

    /// Lets an answer arrive that is on its way.
    void settleAnswer(std::size_t count)
    {
        ASSERT_TRUE(settle([&] { return server.requests().size() == count; }));
        for (int result = 0; result < 10; ++result) { // pictures may come before it
            settleBackground(1s);
            stepFrame(0s);
        }
    }

    AnsweringServer server;
};

TEST_F(Notifications, AreAskedForTenSecondsAfterEachAnswerUntilOneFails)
{
    settleAnswer(1);
    EXPECT_TRUE(shows("3"));
    EXPECT_TRUE(named(*game, "duel notice"));

    stepFrames(9.5s);
    EXPECT_EQ(server.requests().size(), 1u);
    stepFrames(0.6s);
    settleAnswer(2);
    EXPECT_FALSE(shows("3"));
    EXPECT_FALSE(named(*game, "duel notice"));

    stepFrames(10.1s);
    settleAnswer(3);
    stepFrames(60s);
    settleBackground(1s);
    EXPECT_EQ(server.requests().size(), 3u);
}
}
