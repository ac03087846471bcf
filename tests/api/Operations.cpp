#include "api/AddCardAPI.h"
#include "api/AddRefererAPI.h"
#include "api/BeginingAPI.h"
#include "api/ChangeEnergyAPI.h"
#include "api/ChatAPI.h"
#include "api/CreateRoomAPI.h"
#include "api/DuelRewardAPI.h"
#include "api/DuelRoomLeaveAPI.h"
#include "api/DuelRoomListAPI.h"
#include "api/DuelRoomWithFriendAPI.h"
#include "api/DuelTurnAPI.h"
#include "api/EndBattleAPI.h"
#include "api/EnhancedCardAPI.h"
#include "api/EventsAPI.h"
#include "api/EvolveCardAPI.h"
#include "api/FBShareIDAPI.h"
#include "api/FakeServer.h"
#include "api/FightingPartner.h"
#include "api/GiftListAPI.h"
#include "api/GiftRedeemAPI.h"
#include "api/LoginAPI.h"
#include "api/LoginFacebookAPI.h"
#include "api/NEWS_API.h"
#include "api/NotificationAPI.h"
#include "api/PlayerCardAPI.h"
#include "api/PlayerInfoAPI.h"
#include "api/PlayerStatAPI.h"
#include "api/RedeemAbleAPI.h"
#include "api/RegisterAPI.h"
#include "api/StartLevel.h"
#include "api/SummonAPI.h"
#include "api/TenlioLoginAPI.h"
#include "api/UseLifeBottleAPI.h"
#include "api/WorldRankkingAPI.h"
#include "base/WallClock.h"
#include "model/ApplicationCommands.h"
#include "model/ArdentGameNotification.h"
#include "model/EncryptManager.h"
#include "model/GameInitialData.h"
#include "model/GameMetaData.h"
#include "model/QuestBitFlag.h"

using testing::ElementsAre;

namespace {
struct Operations : FakeServer {
    static void SetUpTestSuite() { GameMetaData::initialize(); }

    std::string asked() { return requests().back().path; }

    Ref<UserCard> own(int userCardID, int slot = -1)
    {
        auto card = make<UserCard>();
        card->userCardID = userCardID;
        card->cardDataID(userCardID % 100);
        card->level = 5;
        card->skillLevel = 1;
        player->addCard(card, slot);
        return card;
    }
};

constexpr auto updatePlayerXml =
    "<update_player><level>3</level><exp>20</exp><bag_slot>35</bag_slot><coin>900</coin><gem>7</gem>"
    "<life_bottle>1</life_bottle><energy_bottle>2</energy_bottle><maxcost>12</maxcost><energy>15</energy>"
    "<maxenergy>21</maxenergy><energytimestamp>100</energytimestamp></update_player>";

TEST_F(Operations, EachNamesItsPathAndParameters)
{
    GameInitialData::levelData = std::make_shared<LevelData>(LevelData{.playingid = 4000000000});
    const auto card = own(501);
    struct Case {
        Ref<ServerRequest> request;
        std::string path;
        std::vector<std::pair<std::string, std::string>> parameters;
    };
    const Case cases[] = {
        {make<LoginAPI>("a@b.c", "รหัส", "XYZ", "1.19"),
         "api/user/emaillogin",
         {{"email", "a@b.c"}, {"password", md5("รหัส")}, {"captcha", "XYZ"}, {"version", "1.19"}, {"xtoken", "(none)"}}},
        {make<RegisterAPI>("a@b.c", "x", "XYZ"),
         "api/user/emailregister",
         {{"version", std::string(GameMetaData::GAMEVERSION)}, {"notice_token", "(none)"}}},
        {make<TenlioLoginAPI>("26", "1", "9", "w", "", "k", "1.18"),
         "api/user/tenliologin",
         {{"game", "26"}, {"time", ""}, {"key", "k"}}},
        {make<AddCardAPI>(std::vector{7, 7, 7}, 2), "api/user/addcard", {{"cardids", "7,7,7"}, {"level", "2"}}},
        {make<ChangeEnergyAPI>(-2), "api/user/changeenergy", {{"energy", "-2"}}},
        {make<StartLevel>(CQuestLevelData{.questID = 45}, 1),
         "api/games/startlevel",
         {{"levelid", "45"}, {"followercardid", "1"}}},
        {make<UseLifeBottleAPI>(), "api/user/uselifebottle", {{"playingid", "4000000000"}}},
        {make<FightingPartner>(), "api/games/fightingpartner", {{"episodetype", ""}}},
        {make<CreateRoomAPI>("12", false), "api/duel/roomcreate", {{"usepassword", "false"}, {"password", "(none)"}}},
        {make<CreateRoomAPI>("12", true, "pw"), "api/duel/roomcreate", {{"usepassword", "true"}, {"password", "pw"}}},
        {make<DuelTurnAPI>(8, "", false, 0),
         "api/duel/turn",
         {{"duelid", "8"}, {"skipinfo", "false"}, {"action", "(none)"}}},
        {make<DuelTurnAPI>(8, "post", true, 0, "ff", "win"),
         "api/duel/turn",
         {{"action", "post"}, {"data", "ff"}, {"turn_status", "win"}}},
        {make<WorldRankkingAPI>(), "api/duel/worldranking", {{"type", "(none)"}}},
        {make<AddRefererAPI>("55"), "api/user/referer", {{"refererid", "55"}, {"macaddress", "77"}}},
        {make<RedeemAbleAPI>(), "api/user/redeemableios", {}},
        {make<EnhancedCardAPI>(501, std::array{1, 0, 2, 0, 0}),
         "api/card/enhance",
         {{"mcardid", "501"}, {"scardids", "1,0,2,0,0"}}},
        {make<EvolveCardAPI>(card, EvolveCardAPI::Materials{nullptr, own(3), nullptr, own(4)}),
         "api/card/evolve",
         {{"cardid", "501"}, {"evolvecardids", "3,4"}}},
    };
    for (const auto& [request, path, parameters] : cases) {
        reply("nothing to read");
        request->load();
        settle();
        EXPECT_EQ(asked(), path);
        for (const auto& [name, value] : parameters) EXPECT_EQ(requests().back()[name], value) << path << ' ' << name;
    }
}

TEST_F(Operations, ALoginBringsAPlayerWithATokenOrFails)
{
    reply("<r success='true'><xtoken id='t9' value='1'/></r>");
    auto login = run(make<LoginFacebookAPI>("secret", "1.18"));
    EXPECT_EQ(login->ud->xToken, "t9");
    EXPECT_EQ(login->ud->accessToken, "secret");
    EXPECT_EQ(login->ud->loginType, UserData::LOGIN_FACEBOOK);
    EXPECT_FALSE(login->ud->firstLoggin);
    reply("<r success='true'><xtoken id='t9' value='0'/></r>");
    EXPECT_TRUE(run(make<LoginAPI>("a", "b", "c", "1.18"))->ud->firstLoggin);
    reply("<r success='true'/>");
    run(make<LoginAPI>("a", "b", "c", "1.18"));
    EXPECT_EQ(seen.back(), "500 Server Error, wrong XML Format.");
}

TEST_F(Operations, ABeginningIsALoginWithoutAnEvent)
{
    bind<LoginCompletedCommand>(listener, [this](LoginCompletedCommand& command) {
        EXPECT_EQ(command.user.get(), player.get());
        seen.push_back("logged in");
    });
    player->firstLoggin = true;
    reply("<r success='true'/>");
    run(make<BeginingAPI>("Ann", "fire"));
    EXPECT_THAT(seen, ElementsAre("spinner", "logged in", "no spinner"));
    EXPECT_FALSE(player->firstLoggin);

    reply("<r success='false' code='303'/>");
    run(make<BeginingAPI>("Ann", "water"));
    EXPECT_EQ(seen[4], "logged in") << "an earlier try had got through";
    reply("<r success='false' code='304'><description>A bad name.</description></r>");
    run(make<BeginingAPI>("A", "water"));
    EXPECT_EQ(seen.back(), "304 A bad name.");
}

TEST_F(Operations, ThePlayerIsLoadedWhole)
{
    const std::string profile =
        "<name>Ann</name><id>77</id><element>fire</element><level>9</level><maxcost>12</maxcost><gem>3</gem>"
        "<energy>5</energy><maxenergy>24</maxenergy><energytime>100</energytime><status>gm</status>"
        "<hasreferer>1</hasreferer><questflag>00080000</questflag><dailylogin gift='1' day='2'/><gifts>4</gifts>";
    reply("<r success='true'>" + profile + "<time>2024-5-3 14:07:09</time></r>");
    run(make<PlayerInfoAPI>());
    EXPECT_EQ(seen.back(), "complete");
    EXPECT_EQ(player->name(), "Ann");
    EXPECT_EQ(player->cost(), 12);
    EXPECT_EQ(player->energy(), 5);
    EXPECT_TRUE(player->hasreferer);
    EXPECT_TRUE(QuestBitFlag::CheckBit(13));
    EXPECT_EQ(player->day, 2);

    player->day = 0;
    reply("<r success='true'>" + profile + "<time>2024-5-3</time></r>");
    run(make<PlayerInfoAPI>());
    EXPECT_EQ(seen.back(), "500 Server Error, wrong XML Format.");
    EXPECT_EQ(player->day, 0);

    reply("<r success='true'><player_card id='501' troop='0'><card_id>1</card_id><level>4</level></player_card>"
          "<player_card id='502' troop=''><card_id>2</card_id></player_card><player_card id='503'/></r>");
    run(make<PlayerCardAPI>());
    EXPECT_EQ(player->cards().size(), 3u);
    EXPECT_EQ(player->troop()[0]->userCardID, 501);
    EXPECT_EQ(player->troop()[0]->level, 4);
    EXPECT_FALSE(player->troop()[1]);
}

TEST_F(Operations, ALevelStartsItsBattleAndTellsWhenTheEnergyIsBack)
{
    wallClock::freeze(1'000'000'000);
    std::int64_t notified = 0;
    requestHost.notifyLater = [&](const std::string&, const std::string&, std::int64_t time) { notified = time; };
    player->tuneEnergy(20, 20, 0);
    GameInitialData::most_combo = 9;
    reply("<r success='true'><player_energy>18</player_energy><player_energytime>480</player_energytime>"
          "<playing id='9' serial='s'><level id='45'/></playing></r>");
    run(make<StartLevel>(CQuestLevelData{}, 1));
    EXPECT_EQ(player->energy(), 18);
    EXPECT_EQ(notified, 1'000'000 + 3 * 480);
    EXPECT_EQ(GameInitialData::levelData->levelID, 45);
    EXPECT_EQ(GameInitialData::most_combo, 0);
    wallClock::release();
}

TEST_F(Operations, AFinishedLevelIsReportedAndRewarded)
{
    GameInitialData::reset();
    GameInitialData::most_attack = 4000;
    GameInitialData::battleDeck.initWithCards(own(12), nullptr, own(7), nullptr, nullptr, own(20));
    reply(std::string(
              "<r success='true'><level id='45'>The end</level><exp>50</exp><coin>60</coin>"
              "<reward_card><usercard id='901' carddataid='3' level='1' skilllevel='1' exp='0'/></reward_card>"
              "<series>Forest</series><series clear='true'><gems>5</gems><usercard id='902' carddataid='4'/></series>"
              "<episode clear='1'>One</episode>") +
          updatePlayerXml + "</r>");
    const auto end = run(make<EndBattleAPI>("serial-1"));
    const auto report = EncryptManager::core().decryptUTF(requests().back()["data"]);
    EXPECT_EQ(report["serial"].toText(), "serial-1");
    EXPECT_EQ(report["mostattack"].toInt(), 4000);
    EXPECT_EQ(report["summarycard"].toText(), "cid=12,lv=5,slv=1;null,cid=7,lv=5,slv=1;null,null,cid=20,lv=5,slv=1;");

    EXPECT_EQ(end->endLevelData->level, "The end");
    EXPECT_TRUE(end->endLevelData->isSeriesClear);
    EXPECT_EQ(end->endSeriesData->gems, 5);
    EXPECT_FALSE(end->endEpisodeData);
    EXPECT_EQ(player->cards().size(), 5u);
    EXPECT_EQ(end->lvUpto, 3);
    EXPECT_EQ(player->level(), 1) << "the result page raises it";
    EXPECT_EQ(player->coin(), 0);
    EXPECT_EQ(end->currentCoin, 900);
    EXPECT_EQ(player->gems(), 7);

    reply("<r success='true'><series clear='true'>Forest</series></r>");
    run(make<EndBattleAPI>("serial-2"));
    EXPECT_EQ(seen.back(), "500 Server Error, wrong XML Format.");
}

TEST_F(Operations, ShopAndSummonUpdateThePlayer)
{
    reply(std::string("<r success='true'><usercard id='901' carddataid='3' level='1'/>") + updatePlayerXml + "</r>");
    EXPECT_EQ(run(make<SummonAPI>("summon_low"))->cards.size(), 1u);
    EXPECT_EQ(player->cards().size(), 1u);
    EXPECT_EQ(player->coin(), 900);
    EXPECT_EQ(player->bagslot(), 35);
    EXPECT_EQ(player->maxEnergy(), 21);
}

TEST_F(Operations, AnEvolvedCardChangesForAllWhoHoldIt)
{
    const auto card = own(501, 0);
    const auto material = own(3);
    reply("<r success='true'><usercard carddataid='2' level='1' exp='0' skilllevel='1'/><coin>40</coin></r>");
    run(make<EvolveCardAPI>(card, EvolveCardAPI::Materials{material}));
    EXPECT_THAT(player->cards(), ElementsAre(card));
    EXPECT_EQ(player->troop()[0]->cardDataID(), 2);
    EXPECT_EQ(player->coin(), 40);
}

TEST_F(Operations, AGiftBringsItsCardAndCountsDown)
{
    player->gifts_number = 9;
    reply("<r success='true'><reward><usercard id='901' carddataid='3'/></reward></r>");
    run(make<GiftRedeemAPI>("5"));
    EXPECT_EQ(player->cards().size(), 1u);
    EXPECT_EQ(player->gifts_number, 8);
    reply(std::string("<r success='true'><reward>") + updatePlayerXml + "</reward></r>");
    run(make<GiftRedeemAPI>("6"));
    EXPECT_EQ(player->level(), 3);

    reply("<r success='true'><gifts><gift giftid='5' icon='rare_card' cardid='1'>For you</gift><gift "
          "coin='5'/></gifts></r>");
    const auto gifts = run(make<GiftListAPI>())->giftDatas;
    ASSERT_EQ(gifts.size(), 2u);
    EXPECT_EQ(gifts[0].giftname, "For you");
    EXPECT_NE(gifts[0].cardRank, "");
    EXPECT_EQ(gifts[1].cardRank, "");
    reply("<r success='true'><gifts><gift cardid='9999'/></gifts></r>");
    run(make<GiftListAPI>());
    EXPECT_EQ(seen.back(), "500 Server Error, wrong XML Format.");
}

TEST_F(Operations, NotificationsNeverDisturb)
{
    reply(R"({"success":true,"data":{"chat":"12:3,40:1","friend_request":2,"gift":1}})");
    const auto poll = run(make<NotificationAPI>());
    EXPECT_EQ(poll->chat_notic, 2);
    const auto& unread = ArdentGameNotification::getInstance();
    EXPECT_THAT(unread.idList(), ElementsAre(12, 40));
    EXPECT_THAT(unread.numList(), ElementsAre(3, 1));
    EXPECT_EQ(player->friendsRequest, 2);
    EXPECT_EQ(player->gifts_number, 1);
    reply(R"({"success":true,"data":{"chat":null}})");
    ask(poll);
    EXPECT_EQ(poll->chat_notic, 0);
    EXPECT_TRUE(unread.idList().empty()) << "all is read";
    EXPECT_THAT(seen, ElementsAre("complete", "complete"));

    for (int failure = 0; failure < 5; ++failure) reply(broken);
    reply(R"({"error":"no"})");
    ask(poll);
    for (int wait = 0; wait < 5; ++wait) {
        stepFrame(6s);
        settle();
    }
    EXPECT_EQ(requests().size(), 8u) << "a broken connection is tried without end";
    EXPECT_EQ(seen.size(), 2u);
}

TEST_F(Operations, ADuelIsFollowedThroughOnePoll)
{
    const auto poll = make<DuelTurnAPI>(8, "", false, 0);
    listen(poll);
    reply(R"({"success":true,"data":{"status":"start","myturn":true,"turn":[{"data":"new"},{"data":"old"}],
             "opponent_info":[{"name":"Bob"}],"opponent_cards":[{"card_data_id":4}]}})");
    ask(poll);
    EXPECT_TRUE(poll->myturn);
    EXPECT_EQ(poll->attackData["data"].toText(), "new");
    EXPECT_EQ(poll->opponentinfo["name"].toText(), "Bob");
    reply(R"({"success":true,"data":{"status":"discon","description":"Bob has left."}})");
    ask(poll);
    EXPECT_EQ(poll->description, "Bob has left.");
    EXPECT_TRUE(poll->myturn) << "the rest keeps its values";
    reply(R"({"success":true,"data":{"status":"start"}})");
    ask(poll);
    EXPECT_THAT(seen, ElementsAre("complete", "complete", "500 Server Error, wrong XML Format."));
}

TEST_F(Operations, TheReplySaysWhoOwnsADuelRoom)
{
    for (const auto& [owner, place] : {std::pair("77", "owner"), {"\"77\"", "owner"}, {"78", "joiner"}}) {
        reply(str(R"({"success":true,"data":{"info":{"duel_id":5,"a_player_id":)", owner,
                  R"(},"energy":3,"energytime":9}})"));
        const auto room = run(make<DuelRoomWithFriendAPI>(5, "", "12"))->roomState;
        EXPECT_EQ(room.room_state(), place);
        EXPECT_EQ(room.roomID, 5);
    }
    reply(R"({"error":"The room is full."})");
    EXPECT_EQ(run(make<CreateRoomAPI>("12", false))->errorStr, "The room is full.");
    EXPECT_TRUE(player->inDoubt) << "the game took it for possible";
}

TEST_F(Operations, ADuelIsLeftOnceTheLineIsWholeAgain)
{
    const std::string answer = R"({"success":true,"data":{"energy":9}})";
    for (const bool wasBusy : {false, true}) {
        player->tuneEnergy(4, 20, 500);
        player->inDoubt = false;
        for (int i = 0; i < 5; ++i) reply(broken);
        const auto farewell = run(make<DuelRoomLeaveAPI>(7));
        for (int i = 0; i < 4; ++i) {
            stepFrame(6s);
            settle();
        }
        if (wasBusy) {
            reply(answer);
            run(make<DuelRoomLeaveAPI>(8));
        }
        reply(answer);
        stepFrame(6s);
        settle();
        EXPECT_EQ(player->energy(), wasBusy ? 4 : 9);
        EXPECT_EQ(player->inDoubt, wasBusy) << "the answer may be that of the first try, and older";
    }
}

TEST_F(Operations, ListsOfJsonAreReadRowByRow)
{
    reply(
        R"({"success":true,"data":[{"name":"A","id":9,"is_survival":"0","had_diamond_fire":1,"dropcards":"\"51\""},{"dropcards":"1,2,3,4"},{}]})");
    const auto events = run(make<EventsAPI>());
    EXPECT_EQ(events->eventDataByLevelID(9)->name, "A");
    EXPECT_FALSE(events->eventDatas[0].survival);
    EXPECT_TRUE(events->eventDatas[0].gem_fire);
    EXPECT_EQ(events->eventDatas[0].card1, 51);
    EXPECT_EQ(events->eventDatas[1].card3, 3);

    reply(R"({"success":true,"data":{"timediff":"05:03:09","open_card_prizes":"7,8","world_rank":12}})");
    const auto reward = run(make<DuelRewardAPI>())->duelRewardData;
    EXPECT_EQ(reward.second, 9);
    EXPECT_EQ(reward.card_2_id, 8);
    EXPECT_EQ(reward.card_3_id, 0);
    EXPECT_EQ(player->worldrank(), 12);

    reply(R"({"success":true,"data":[{"usepassword":"0"},{"usepassword":"1"}]})");
    const auto rooms = run(make<DuelRoomListAPI>())->duelRoomList;
    EXPECT_FALSE(rooms[0].usepassword);
    EXPECT_TRUE(rooms[1].usepassword);
}

TEST_F(Operations, AWallPostSucceedsWithAnyWholeAnswer)
{
    settings::set("socialnetwork", ArdentideSetting::baseURL);
    player->fbuid = "1234";
    player->accessToken = "secret";
    for (const char* answer : {"{\"id\":1}", "<ok/>", "<ok>", "", broken}) {
        reply(answer);
        run(make<FBShareIDAPI>());
    }
    EXPECT_EQ(asked(), "1234/links");
    EXPECT_EQ(requests().back()["access_token"], "secret");
    const auto failure = "500 Can't connect to server, please try again later.";
    EXPECT_THAT(seen, ElementsAre("complete", "complete", testing::StartsWith("0 line 1"), failure, failure));
}

TEST_F(Operations, AWallPostGoesNowhereWithoutANetwork)
{
    settings::set("socialnetwork", "");
    player->fbuid = ArdentideSetting::baseURL + "1234";
    reply("<ok/>");
    run(make<FBShareIDAPI>());
    EXPECT_THAT(requests(), testing::IsEmpty());
    EXPECT_THAT(seen, ElementsAre("500 Can't connect to server, please try again later."));
}
}
