#include "api/BeginingAPI.h"
#include "api/DuelTurnAPI.h"
#include "api/EndBattleAPI.h"
#include "api/EventsAPI.h"
#include "api/FightingPartner.h"
#include "api/GiftListAPI.h"
#include "api/GiftRedeemAPI.h"
#include "api/LoginAPI.h"
#include "api/NotificationAPI.h"
#include "api/PlayerCardAPI.h"
#include "api/PlayerInfoAPI.h"
#include "api/RegisterAPI.h"
#include "api/ServerVersionAPI.h"
#include "api/ShopAPI.h"
#include "api/StartLevel.h"
#include "api/SummonAPI.h"
#include "api/UseEnergyAPI.h"
#include "base/Background.h"
#include "base/Frame.h"
#include "base/TestHome.h"
#include "model/ArdentideSetting.h"
#include "model/GameInitialData.h"
#include "model/GameMetaData.h"
#include "server/GameServer.h"

#include <gtest/gtest.h>

namespace {
/// The game's requests against its own server: what both sides believe of the other must be the same.
struct RealServer : testing::Test {
    TestHome home;
    GameServer server{
        {.store = settings::home() / "server.db", .assets = home.path, .captcha = "TIDE", .stepped = true}, {}};
    Ref<Object> listener = make<Object>();

    RealServer()
    {
        GameMetaData::initialize();
        ArdentideSetting::baseURL = "http://127.0.0.1:" + std::to_string(server.port()) + "/";
    }
    ~RealServer() override
    {
        UserData::reset();
        listener->destroy();
        Object::reap();
    }

    /// Loads a request until it succeeds or fails; "" for a success.
    std::string outcome(const Ref<ServerRequest>& request)
    {
        std::string outcome = "no answer";
        request->onComplete(listener, [&] { outcome.clear(); });
        request->onError(listener, [&](const APIErrorEvent& error) { outcome = error.errorMessage; });
        request->load();
        for (int frame = 0; frame < 20 && outcome == "no answer"; ++frame) {
            settleBackground(5s);
            stepFrame(0s);
        }
        return outcome;
    }

    template <class Request, class... Args>
    Ref<Request> done(Args&&... args)
    {
        const auto request = make<Request>(std::forward<Args>(args)...);
        EXPECT_EQ(outcome(request), "");
        return request;
    }

    void seeCaptcha()
    {
        bool seen = false;
        fetch({.address = ArdentideSetting::baseURL + "libs/captcha/image.php", .cookies = true}, listener,
              [&](HttpReply& reply) { seen = reply.error.empty(); });
        for (int frame = 0; frame < 20 && !seen; ++frame) {
            settleBackground(5s);
            stepFrame(0s);
        }
        EXPECT_TRUE(seen);
    }

    /// From the first start of the game to the menu.
    void enter()
    {
        seeCaptcha();
        done<RegisterAPI>("ann@tide.example", "secret", "TIDE");
        seeCaptcha();
        const auto login = done<LoginAPI>("ann@tide.example", "secret", "TIDE", "1.18");
        EXPECT_TRUE(login->ud->firstLoggin);
        UserData::setUser(login->ud);
        make<BeginingAPI>("Ann", "fire")->load();
        settleBackground(5s);
        stepFrame(0s);
        EXPECT_FALSE(login->ud->firstLoggin);
        done<PlayerInfoAPI>();
        done<PlayerCardAPI>();
    }
};

TEST_F(RealServer, ANewPlayerComesIn)
{
    EXPECT_EQ(done<ServerVersionAPI>()->serverCurrentVersion, GameMetaData::GAMEVERSION);
    seeCaptcha();
    EXPECT_NE(outcome(make<RegisterAPI>("ann@tide.example", "secret", "WRONG")), "");
    enter();
    const auto& player = *UserData::getInstance();
    EXPECT_EQ(player.name(), "Ann");
    EXPECT_EQ(player.element, "fire");
    EXPECT_EQ(player.energy(), player.maxEnergy());
    ASSERT_TRUE(player.troop()[0]);
    EXPECT_GT(player.troop()[0]->ATK(), 0);
}

TEST_F(RealServer, ALevelIsPlayedAndRewardedOnce)
{
    enter();
    auto& player = *UserData::getInstance();
    done<StartLevel>(CQuestLevelData{.questID = 45}, 1);
    const auto level = GameInitialData::levelData;
    EXPECT_EQ(level->levelID, 45);
    ASSERT_FALSE(level->battleStage.empty());
    EXPECT_GT(level->battleStage[0].at(0).hp, 0);

    GameInitialData::battleDeck.initWithCards(player.troop()[0], player.troop()[1]);
    const auto cards = player.cards().size();
    const auto end = done<EndBattleAPI>(level->serial);
    EXPECT_EQ(end->endLevelData->levelID, 45);
    EXPECT_EQ(player.cards().size(), cards + end->endLevelData->rewardCard.size());
    EXPECT_NE(outcome(make<EndBattleAPI>("another serial")), "");
    EXPECT_FALSE(done<EventsAPI>()->eventDatas.empty());
    done<FightingPartner>();
}

TEST_F(RealServer, ALongTurnOfADuelFitsIntoTheAddress)
{
    enter();
    const auto turn = make<DuelTurnAPI>(1, "post", true, 0, std::string(16000, 'f'));
    turn->reloadIfFailed = false;
    EXPECT_NE(outcome(turn), APIMessage::CANNOT_CONNECT) << "it is the duel that does not exist";
}

TEST_F(RealServer, TheShopTakesGemsAndGivesCards)
{
    enter();
    auto& player = *UserData::getInstance();
    const auto cards = player.cards().size();
    EXPECT_EQ(done<SummonAPI>("summon_low")->cards.size(), 1u);
    EXPECT_EQ(player.cards().size(), cards + 1);
    EXPECT_NE(outcome(make<SummonAPI>("summon_low")), "") << "free once a day";
    const auto box = done<GiftListAPI>(); // held, since frames pass in between
    for (const auto& gift : box->giftDatas) done<GiftRedeemAPI>(gift.giftid);
    done<NotificationAPI>();
    if (player.gems() == 0) return;
    const int gems = player.gems();
    done<ShopAPI>("energy_bottle");
    EXPECT_EQ(player.gems(), gems - 1);
    const int bottles = player.energyBottle();
    done<UseEnergyAPI>();
    EXPECT_EQ(player.energyBottle(), bottles - 1);
}
}
