#include "api/AnsweringServer.h"
#include "base/WallClock.h"
#include "menu/MenuTest.h"
#include "menu/duel/DualRankingViewController.h"
#include "menu/pages/MainNavigationController.h"
#include "menu/pages/NavigationBarViewController.h"

namespace {
using Colosseum = MenuTest;

TEST_F(Colosseum, ShowsTheNextRoundOnceTheLastOneIsOver)
{
    AnsweringServer server;
    ArdentideSetting::baseURL = server.address;
    for (const auto* round : {"11,\"timediff\":\"0:0:2\"", "12,\"timediff\":\"167:59:59\""})
        server.reply(
            str(R"({"success":true,"data":{"duel_energy":3,"open_card_prizes":"1,2,3","duel_round":)", round, "}}"));
    const auto pages = make<MainNavigationController>();
    const auto bar = make<NavigationBarViewController>();
    pages->initNavigationBar(bar);
    show(pages);
    show(bar);
    pages->pushViewControllerAnimated(make<DualRankingViewController>(), false);
    EXPECT_TRUE(settle([this] { return shows("0h 0m 2s"); }));
    wallClock::advance(2'000); // the device sleeps
    stepFrames(4s);
    EXPECT_TRUE(settle([this] { return shows("167h 59m 59s"); }));
    EXPECT_TRUE(shows("12"));
    EXPECT_FALSE(shows("11"));
}
}
