#include "api/AnsweringServer.h"
#include "api/DuelRoomRandomAPI.h"
#include "base/WallClock.h"
#include "menu/MenuOnServer.h"
#include "menu/duel/DualRankingViewController.h"
#include "menu/duel/DualRoomViewController.h"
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

/// Waits for a duel in which nobody else is.
struct WaitingRoom : MenuOnServer {
    WaitingRoom()
    {
        change("UPDATE player SET level = 5 WHERE computer = 0");
        energy = stored().energy();
        pages->initNavigationBar(bar);
        show(pages);
        show(bar);
        pages->pushViewControllerAnimated(make<DualRankingViewController>(), false);
        const auto request = make<DuelRoomRandomAPI>(str(companion()));
        request->onComplete(pages, [this, request = request.get()] {
            const FightingPartnerData partner{.card = UserCard::fresh(1)};
            pages->pushViewControllerAnimated(make<DualRoomViewController>(request->roomState, partner), false);
        });
        request->load();
        EXPECT_TRUE(settle([this] { return pages->currentViewController() != pages->rootViewController(); }));
        EXPECT_LT(stored().energy(), energy);
    }

    int companion()
    {
        const Transaction transaction(server.house().db);
        return server.house().db.value<int>("SELECT id FROM player WHERE computer LIMIT 1");
    }

    int energy = 0;
    const Ref<MainNavigationController> pages = make<MainNavigationController>();
    const Ref<NavigationBarViewController> bar = make<NavigationBarViewController>();
};

TEST_F(WaitingRoom, GivesTheEnergyBackToWhoeverLeavesInTime)
{
    pages->popToRootViewControllerAnimated(false);
    EXPECT_TRUE(settle([this] { return stored().energy() == energy; }));
}

TEST_F(WaitingRoom, TakesNoTouchesOnceTheOpponentIsThere)
{
    const auto startsIn = [this](int seconds) {
        return settle([&] { return shows(str(WordDataManager::WordCode.startduelin, ' ', seconds)); });
    };
    wallClock::advance(7'000);
    EXPECT_TRUE(startsIn(3));
    EXPECT_FALSE(game->gate().open()) << "the way to anywhere else would give up the duel";
    EXPECT_TRUE(startsIn(2));
    EXPECT_FALSE(game->gate().open());
    pages->popToRootViewControllerAnimated(false);
    EXPECT_TRUE(settle([this] { return game->gate().open(); }));
}

TEST_F(WaitingRoom, HoldsWhoeverHasJoinedUntilTheAnswer)
{
    RoomData room(RoomData::PLAYER_AS_JOINER, RoomData::RANDOM_BATTLE);
    room.roomID = 1;
    const FightingPartnerData partner{.card = UserCard::fresh(1)};
    pages->pushViewControllerAnimated(make<DualRoomViewController>(room, partner), false);
    EXPECT_FALSE(game->gate().open()) << "the duel has begun, and leaving the page would give it up";
    EXPECT_TRUE(settle([this] { return game->gate().open(); }));
}
}
