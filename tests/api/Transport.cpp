#include "api/AddFriendAPI.h"
#include "api/BaseCheckXTokenAPI.h"
#include "api/BaseCheckXTokenJSONAPI.h"
#include "api/ChatAPI.h"
#include "api/ChatSayAPI.h"
#include "api/DuelTurnAPI.h"
#include "api/FakeServer.h"
#include "api/PartnerPayments.h"
#include "api/PlayerInfoAPI.h"
#include "base/DataError.h"
#include "base/Store.h"
#include "base/WallClock.h"
#include "model/ApplicationCommands.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
struct Transport : FakeServer {};

struct PlainXml : BaseAPI {
    PlainXml() : BaseAPI("plain", {{"name", "Ann & Bob"}}) {}
};
struct PlainJson : BaseJSONAPI {
    PlainJson() : BaseJSONAPI("plain") {}
};
struct TokenXml : BaseCheckXTokenAPI {
    TokenXml() : BaseCheckXTokenAPI("xml") {}
    void successHandler(const XmlNode& reply) override
    {
        if (reply.child("odd")) throw DataError("odd");
    }
};
struct TokenJson : BaseCheckXTokenJSONAPI {
    explicit TokenJson(Indicator indicator = Indicator::freeze) : BaseCheckXTokenJSONAPI("json", {}, indicator) {}
};

TEST_F(Transport, AnXmlReplySucceedsOrTellsWhy)
{
    const std::pair<const char*, const char*> cases[] = {
        {"<r success='true'/>", "complete"},
        {"<r success='TRUE'/>", "500 Server Error, wrong XML Format."},
        {"<r/>", "500 Server Error, wrong XML Format."},
        {"<r success='false' code='301'><description>No gems.</description></r>", "301 No gems."},
        {"<r success='false' code='x'/>", "0 "},
        {"<r success='true'>", "500 Server Error, please try again."},
        {"", "500 Server Error, please try again."},
    };
    for (const auto& [text, outcome] : cases) {
        seen.clear();
        reply(text);
        run(make<PlainXml>());
        EXPECT_THAT(seen, ElementsAre(outcome)) << text;
    }
    EXPECT_EQ(requests()[0].method, "POST");
    EXPECT_EQ(requests()[0]["name"], "Ann & Bob");
    EXPECT_EQ(requests()[0]["xtoken"], "(none)");
}

TEST_F(Transport, AJsonReplySucceedsOrTellsWhy)
{
    const std::pair<const char*, const char*> cases[] = {
        {R"({"success":true})", "complete"},
        {R"({"success":"1","error":""})", "complete"},
        {R"({"success":"true"})", "500 Server Error, wrong XML Format."},
        {R"({"success":true,"error":"Full."})", "666 Full."},
        {R"({"success":true,"error":[]})", "666 "},
        {"[", "500 Server Error, please try again."},
    };
    for (const auto& [text, outcome] : cases) {
        seen.clear();
        reply(text);
        run(make<PlainJson>());
        EXPECT_THAT(seen, ElementsAre(outcome)) << text;
    }
}

TEST_F(Transport, ABrokenConnectionIsTriedTwiceMoreAsTheSameRequest)
{
    reply(broken);
    reply(broken);
    reply("<r success='true'/>");
    run(make<TokenXml>());
    stepFrame(5.9s);
    settle();
    EXPECT_EQ(requests().size(), 1u);
    stepFrame(0.2s);
    settle();
    stepFrame(6s);
    settle();
    ASSERT_EQ(requests().size(), 3u);
    const auto tries = requests();
    EXPECT_EQ(tries[0].method, "GET");
    EXPECT_EQ(tries[0]["xtoken"], "token");
    EXPECT_EQ(tries[0]["lang"], "en");
    EXPECT_EQ(tries[0]["requestid"], tries[2]["requestid"]) << "so that the server charges once";
    EXPECT_LT(tries[0]["nocache"], tries[1]["nocache"]);
    EXPECT_THAT(seen, ElementsAre("spinner", "spinner", "spinner", "no spinner", "complete"));

    seen.clear();
    run(make<TokenXml>());
    for (int wait = 0; wait < 5; ++wait) {
        stepFrame(6s);
        settle();
    }
    EXPECT_EQ(requests().size(), 6u);
    EXPECT_EQ(seen.back(), "500 Can't connect to server, please try again.");
    EXPECT_NE(requests()[5]["requestid"], tries[0]["requestid"]);
}

TEST_F(Transport, WhoAsksAgainAfterABrokenConnectionIsTheSameRequest)
{
    struct Buying : BaseCheckXTokenAPI {
        explicit Buying(const std::string& type) : BaseCheckXTokenAPI("buy", {{"type", type}})
        {
            reloadIfFailed = false;
        }
    };
    const char* const wishes[] = {"life", "energy", "life", "life"};
    for (const char* answer : {broken, "<r success='true'/>", "<r success='true'/>", "<r success='true'/>"})
        reply(answer);
    for (const char* wish : wishes) run(make<Buying>(wish));
    const auto tries = requests();
    ASSERT_EQ(tries.size(), 4u);
    EXPECT_EQ(tries[0]["requestid"], tries[2]["requestid"]) << "so that the server charges once";
    EXPECT_NE(tries[0]["requestid"], tries[1]["requestid"]);
    EXPECT_NE(tries[2]["requestid"], tries[3]["requestid"]) << "that was another purchase";
}

TEST_F(Transport, TheSameLineIsAnotherOnceTheChatHasBeenSeen)
{
    const auto say = [this] {
        const auto line = make<ChatSayAPI>("12", "Hi!");
        line->reloadIfFailed = false;
        run(line);
        return requests().back()["requestid"];
    };
    for (const char* answer : {broken, broken, R"({"success":true,"data":[]})", broken}) reply(answer);
    const auto first = say();
    EXPECT_EQ(say(), first) << "the player can't know yet";
    run(make<ChatAPI>("12"));
    EXPECT_NE(say(), first);
}

TEST_F(Transport, WhatCostsNothingIsAskedAnew)
{
    for (const Ref<ServerRequest>& request :
         std::initializer_list<Ref<ServerRequest>>{make<AddFriendAPI>("12"), make<PayQEXBuyAPI>("5")})
    {
        request->reloadIfFailed = false;
        for (int tries = 0; tries < 2; ++tries) {
            reply(broken);
            run(request);
        }
        const auto tries = requests();
        EXPECT_NE(tries.end()[-1]["requestid"], tries.end()[-2]["requestid"])
            << tries.back().path << ": somebody may have ended the first meanwhile";
    }
}

TEST_F(Transport, AnAnswerKeptForAnEarlierTryLeavesThePlayerInDoubt)
{
    for (const char* answer : {broken, broken, broken, "<r success='true'/>", "<r success='true'/>"}) reply(answer);
    run(make<TokenXml>());
    for (int wait = 0; wait < 2; ++wait) {
        stepFrame(6s);
        settle();
    }
    for (const bool isOld : {true, false}) {
        player->inDoubt = false;
        run(make<TokenXml>());
        EXPECT_EQ(player->inDoubt, isOld) << "the player may have bought other things since";
    }
}

TEST_F(Transport, AnUnknownLoginLogsOutAndTellsNobodyElse)
{
    bind<LogoutCommand>(listener, [this](LogoutCommand& command) { seen.push_back("logout: " + command.reason); });
    reply("<r success='false' code='200'><description>Somebody else has logged in.</description></r>");
    run(make<TokenXml>());
    EXPECT_THAT(seen, ElementsAre("spinner", "no spinner", "logout: Somebody else has logged in."));
}

TEST_F(Transport, AJsonRequestAlertsInPlaceOfItsListeners)
{
    reply("nonsense");
    run(make<TokenJson>());
    reply(R"({"error":"The room is full."})");
    run(make<TokenJson>());
    EXPECT_THAT(seen, ElementsAre("freeze", "unfreeze", "alert somethingwrongtryagain", "freeze", "unfreeze",
                                  "666 The room is full."));
    seen.clear();
    reply("nonsense");
    run(make<TokenJson>(Indicator::none));
    EXPECT_THAT(seen, ElementsAre("500 Server Error, please try again.")) << "requests that repeat never alert";
}

TEST_F(Transport, WhatCannotBeReadOrHandledIsAnError)
{
    reply("<r success='true'><odd/></r>");
    run(make<TokenXml>());
    EXPECT_EQ(seen.back(), "500 Server Error, wrong XML Format.");

    seen.clear();
    reply("<r success='true'/>");
    auto request = make<TokenXml>();
    request->onComplete(listener, [] { throw std::runtime_error("a bad listener"); });
    run(request);
    EXPECT_THAT(seen, ElementsAre("spinner", "no spinner", "no spinner", "0 a bad listener"));
}

TEST_F(Transport, ADestroyedRequestIsSilentAndLiftsItsFreeze)
{
    auto waiting = run(make<TokenJson>());
    EXPECT_THAT(seen, ElementsAre("freeze"));
    waiting->destroy();
    stepFrame(10s);
    settle();
    EXPECT_EQ(requests().size(), 1u);
    EXPECT_THAT(seen, ElementsAre("freeze", "unfreeze"));
}

TEST_F(Transport, ListenersHearOfEveryLoadOfARequestThatRepeats)
{
    const auto poll = make<DuelTurnAPI>(5, "", true, 0);
    listen(poll);
    for (const char* answer : {R"({"success":true,"data":{"status":"wait","turn":[]}})", R"({"error":"Over."})",
                               R"({"success":true,"data":{"status":"end","turn":[]}})"})
    {
        reply(answer);
        ask(poll);
    }
    EXPECT_THAT(seen, ElementsAre("complete", "666 Over.", "complete"));
}

TEST_F(Transport, AScreenThatOutlivesTheLoginAsksInVain)
{
    UserData::reset();
    run(make<TokenXml>());
    EXPECT_THAT(requests(), IsEmpty());
    EXPECT_THAT(seen, IsEmpty());
}

TEST_F(Transport, AReplyBelongsToTheLoginThatAsked)
{
    for (const auto& nextPlayer : {make<UserData>(), Ref<UserData>()}) {
        UserData::setUser(make<UserData>());
        seen.clear();
        reply("<r success='true'/>");
        auto request = make<PlayerInfoAPI>();
        listen(request);
        request->load();
        UserData::reset();
        if (nextPlayer) UserData::setUser(nextPlayer);
        Object::reap();
        settle();
        EXPECT_THAT(seen, ElementsAre("spinner", "no spinner"));
    }
}

TEST_F(Transport, ARequestThatNobodyHoldsStillArrivesAndIsThenFreed)
{
    reply("<r success='true'/>");
    Weak<TokenXml> remembered;
    {
        const auto request = make<TokenXml>();
        request->onComplete(listener, [this, request] { seen.push_back("complete"); });
        request->load();
        remembered = request.get();
    }
    settle();
    EXPECT_EQ(seen.back(), "complete");
    EXPECT_FALSE(remembered) << "a listener that holds its own request is no leak";
}

TEST_F(Transport, AnHourAfterTheLastLookThePlayerIsRefreshed)
{
    wallClock::freeze(1'735'084'800'000);
    const auto paths = [this] {
        std::vector<std::string> paths;
        for (const auto& request : requests()) paths.push_back(request.path);
        return paths;
    };
    reply("<r success='true'/>");
    run(make<TokenXml>());
    EXPECT_THAT(paths(), ElementsAre("xml")) << "never before the first login has loaded the player";

    Store::open("rOihdil2eoi").set("time", wallClock::milliseconds());
    wallClock::advance(3'599'999);
    reply("<r success='true'/>");
    run(make<TokenXml>());
    EXPECT_EQ(paths().size(), 2u);

    wallClock::advance(1);
    reply("<r success='true'/>");
    reply("<r success='true'><level>9</level><gifts>4</gifts><dailylogin gift='1' "
          "day='3'/><worldranking>12</worldranking></r>");
    run(make<TokenXml>());
    settle();
    EXPECT_THAT(paths(), ElementsAre("xml", "xml", "xml", "api/user/playerinfo"));
    EXPECT_EQ(std::ranges::count(seen, "spinner"), 3) << "nobody has asked for the last one";
    EXPECT_EQ(player->gifts_number, 4);
    EXPECT_EQ(player->worldrank(), 12);
    EXPECT_TRUE(player->gift);
    EXPECT_EQ(player->level(), 1) << "the profile is left alone";
    EXPECT_FALSE(PlayerInfoAPI::isRefreshDue());
    wallClock::release();
}
}
