#include "server/ServerTest.h"

#include "server/GameServer.h"
#include "server/Lines.h"
#include "server/rules/Duels.h"
#include "server/rules/Refusal.h"

#include <atomic>
#include <fstream>
#include <httplib.h>
#include <sqlite3.h>
#include <thread>

namespace {
/// The server as the world outside sees it.
class Doors : public ServerTest {
protected:
    Doors()
    {
        std::filesystem::create_directories(home.path / "server/pictures/scene");
        std::ofstream(home.path / "server/pictures/scene/scene_32.jpg") << "a picture";
        std::ofstream(home.path / "secret.jpg") << "a secret";
    }

    httplib::Result get(const std::string& path)
    {
        httplib::Client visitor("127.0.0.1", server.port());
        visitor.set_read_timeout(60); // many may have come before
        return visitor.Get(path);
    }

    GameServer server{{.store = settings::home() / "server.db", .assets = home.path, .captcha = "TIDE"}, {}, true};
};
}

TEST_F(Doors, ShowPicturesAndNothingElse)
{
    EXPECT_EQ(get("/pictures/scene/scene_32.jpg")->body, "a picture");
    for (const auto* path : {"/../secret.jpg", "/pictures/../../secret.jpg", "/pictures/%2e%2e/%2e%2e/secret.jpg",
                             "/secret.jpg", "/server.db", "/pictures/scene", "/api/user/nothing"})
        EXPECT_EQ(get(path)->status, 404) << path;
    EXPECT_EQ(get("/" + std::string(10'000, 'a') + ".jpg")->status, 404) << "no error, which would fill the log";
    EXPECT_EQ(get("/" + (home.path / "secret.jpg").string())->status, 404) << "a place anywhere on this machine";
    EXPECT_EQ(get("/trial?path=api/shop/buy")->status, 200);
    const GameServer real({.store = settings::home() / "server.db", .assets = home.path}, {}, false);
    EXPECT_EQ(httplib::Client("127.0.0.1", real.port()).Get("/trial?path=api/shop/buy")->status, 404);
}

TEST_F(Doors, DrawLettersForManyVisitorsAtOnce)
{
    std::atomic<int> drawn = 0;
    {
        std::vector<std::jthread> visitors;
        for (int i = 0; i < 64; ++i)
            visitors.emplace_back([&] {
                for (int j = 0; j < 10; ++j) {
                    const auto picture = get("/libs/captcha/image.php");
                    drawn += picture && picture->body.starts_with("\x89PNG");
                }
            });
    }
    EXPECT_EQ(drawn, 640);
}

TEST_F(Doors, LeaveRoomBesideAGreedyMachine)
{
    const GameServer small({.store = settings::home() / "small.db", .assets = home.path}, {.linesPerHost = 3});
    const auto visit = [&](const std::string& from) {
        auto line = std::make_unique<httplib::Client>("127.0.0.1", small.port());
        line->set_keep_alive(true);
        line->set_interface(from);
        return std::pair(bool(line->Get("/page/guide")), std::move(line));
    };
    std::vector<std::unique_ptr<httplib::Client>> held;
    for (int i = 0; i < 3; ++i) {
        auto [served, line] = visit("127.0.0.1");
        EXPECT_TRUE(served);
        held.push_back(std::move(line));
    }
    EXPECT_FALSE(visit("127.0.0.1").first);
    EXPECT_TRUE(visit("127.0.0.2").first);
}

TEST_F(Doors, CloseForWhoeverNeverComesToAnEnd)
{
    Lines lines{std::chrono::seconds(1)};
    int dawdler[2], worker[2];
    ASSERT_EQ(socketpair(AF_UNIX, SOCK_STREAM, 0, dawdler) + socketpair(AF_UNIX, SOCK_STREAM, 0, worker), 0);
    lines.await(dawdler[0]);
    lines.await(worker[0]);
    lines.work(worker[0]);
    char letter;
    EXPECT_EQ(recv(dawdler[1], &letter, 1, 0), 0) << "cut";
    EXPECT_EQ(send(worker[0], "a", 1, MSG_NOSIGNAL), 1) << "the server may take its time";
    for (const int socket : {dawdler[0], dawdler[1], worker[0], worker[1]}) close(socket);
}

TEST_F(Doors, TakeWhatTravelsInTheAddress)
{
    EXPECT_EQ(get("/api/server/version?receipt=" + std::string(7000, 'a'))->status, 200);
    EXPECT_EQ(httplib::Client("127.0.0.1", server.port())
                  .Post("/api/user/emaillogin", std::string(1 << 20, 'a'), "text/plain")
                  ->status,
              413);
    EXPECT_EQ(httplib::Client("127.0.0.1", server.port()).Delete("/api/server/version")->status, 405);
}

TEST_F(Doors, StayOpenWhileSomebodyReadsEverything)
{
    sqlite3* backup = nullptr;
    sqlite3_open((settings::home() / "server.db").c_str(), &backup);
    sqlite3_exec(backup, "BEGIN; SELECT count(*) FROM player", nullptr, nullptr, nullptr);
    change("INSERT INTO code (player, code) VALUES (1, ?)", std::string(20 << 20, 'a')); // a journal worth shortening
    const auto start = std::chrono::steady_clock::now();
    house.db.settle();
    change("DELETE FROM code");
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(5));
    sqlite3_close(backup);
}

TEST_F(Doors, StayOpenWhenTheAccountsCannotBeReached)
{
    const auto folder = home.path / "disk", lost = home.path / "lost";
    std::filesystem::create_directory(folder);
    const GameServer other({.store = folder / "server.db", .assets = home.path}, {});
    std::filesystem::rename(folder, lost);
    std::this_thread::sleep_for(std::chrono::seconds(2)); // it looks after the file each second
    EXPECT_EQ(httplib::Client("127.0.0.1", other.port()).Get("/page/guide")->status, 200);
}

TEST_F(Doors, OpenNoFileEverySecond)
{
    // On a disk that turned read-only each would stay open, until nothing could be answered any more.
    static int opened;
    opened = 0;
    const auto count = +[](sqlite3*, char**, const void*) { return ++opened, SQLITE_OK; };
    sqlite3_auto_extension(reinterpret_cast<void (*)()>(count));
    house.db.settle();
    sqlite3_reset_auto_extension();
    EXPECT_EQ(opened, 0);
}

TEST_F(Doors, FollowAClockThatIsSetBack)
{
    const auto mira = player("Mira"), tobin = player("Tobin");
    const auto partner = mira.xml("api/games/fightingpartner").child("player").attribute("id");
    mira.ask("api/friend/add", {{"friendid", str(tobin.id)}});
    tobin.ask("api/friend/add", {{"friendid", str(mira.id)}});
    mira.ask("api/chat/say", {{"friendid", str(tobin.id)}, {"message", "hi"}});
    mira.become([](Player& player) { player.level = duels::leastLevel; });
    mira.ask("api/duel/random_start", {{"friendid", partner}}); // and closes the game

    wallClock::advance(-3'600'000);
    const auto lines = [&] { return tobin.json("api/chat", {{"friendid", str(mira.id)}})["data"].toList().size(); };
    for (int i = 0; i < 50 && lines() == 0; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(100));
    EXPECT_EQ(lines(), 1u);
    wallClock::advance(10'000);
    EXPECT_EQ(tobin.json("api/user/notification")["data"]["duel"].toInt(), 0) << "nobody waits there any more";
}

TEST_F(Doors, KeepTheWeeksVictoriesThoughTheClockWasWrong)
{
    const auto mira = player("Mira");
    mira.ask("api/duel/prizestatus");
    change("INSERT INTO score (round, player, wins, losses) VALUES (?, ?, 99, 0)", duels::round(), mira.id);
    for (const int weeks : {-800, -1, 1, 800}) {
        const auto wrong = weeks * 7 * 24 * 3'600'000LL;
        wallClock::advance(wrong);
        mira.ask("api/duel/prizestatus");
        std::this_thread::sleep_for(std::chrono::milliseconds(1500)); // the server tidies up each second
        wallClock::advance(-wrong);
        mira.ask("api/duel/prizestatus");
        const auto best = mira.json("api/duel/weeklyranking", {{"type", "open"}})["data"][0];
        EXPECT_EQ(best["name"].toText(), "Mira") << weeks;
    }
}

TEST_F(Doors, CountWhatAPlayerAsksForOnAllDevices)
{
    House house({.store = settings::home() / "server.db", .assets = home.path, .pace = 5});
    int answered = 0;
    for (int device = 0; device < 4; ++device) {
        const auto token = accounts::signInKnown(house.db, "Mira").token;
        for (int i = 0; i < 5; ++i)
            answered += operate({.path = "api/user/syncenergy", .parameters = {{"xtoken", token}}}, house)
                            ->body.find(refusals::tooFast.en) == std::string::npos;
    }
    EXPECT_EQ(answered, 5);
}

TEST_F(Doors, LetNobodyUseUpWhatAPlayerMayAskFor)
{
    House house({.store = settings::home() / "server.db", .assets = home.path, .pace = 5});
    const auto mira = player("Mira");
    const auto ask = [&](const std::string& login) {
        return operate({.path = "api/user/syncenergy", .parameters = {{"xtoken", login}}}, house)->body;
    };
    for (int i = 0; i < 10; ++i) ask(str(mira.id)); // everybody can read a player's id
    EXPECT_EQ(ask(mira.token).find(refusals::tooFast.en), std::string::npos);
}

TEST_F(Doors, AnswerALoginsRequestsOneAfterTheOther)
{
    LoginLocks locks;
    const std::string greedy = "greedy", patient = "patient";
    std::atomic<int> underWay = 0, most = 0;
    {
        const LoginLocks::Lock another(locks, patient); // holds up nobody else
        std::vector<std::jthread> lines;
        for (int i = 0; i < 20; ++i)
            lines.emplace_back([&] {
                const LoginLocks::Lock lock(locks, greedy);
                most = std::max(most.load(), ++underWay);
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
                --underWay;
            });
    }
    EXPECT_EQ(most, 1);
}

TEST_F(Doors, ForgetOnlyWhatNobodyWillAskForAgain)
{
    constexpr int hour = 3600, day = 24 * hour;
    const auto ago = [](int seconds) { return wallClock::seconds() - seconds; };
    const auto kept = [this](const std::string& table) {
        const Transaction transaction(house.db);
        return house.db.value<int>(str("SELECT count(*) FROM ", table));
    };
    for (const int age : {hour / 2, 2 * hour})
        change("INSERT INTO answer (player, request, body, time) VALUES (1, ?, '', ?)", age, ago(age));
    for (int i = 0; i < 30; ++i) {
        change("INSERT INTO answer (player, request, body, time) VALUES (2, ?, '', ?)", str("old ", i), ago(hour / 2));
        change("INSERT INTO answer (player, request, body, time) VALUES (2, ?, '', ?)", str("new ", i), ago(0));
    }
    const auto ofFlood = [this] {
        const Transaction transaction(house.db);
        return house.db.value<int>("SELECT count(*) FROM answer WHERE player = 2");
    };
    for (int i = 0; i < 50 && ofFlood() > 30; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(100));
    EXPECT_EQ(ofFlood(), 30);
    change("DELETE FROM answer WHERE player = 2");
    for (const bool won : {false, true}) // one that was interrupted may go on
        change("INSERT INTO battle (serial, player, level, exp, coin, cards, time, won) "
               "VALUES (?1, 1, 45, 0, 0, '', ?2, ?1)",
               won, ago(31 * day));
    for (const int age : {hour, 2 * day})
        change("INSERT INTO duel (a, aPartner, aSeen, random, password) VALUES (1, '', ?, 1, '')", ago(age));
    for (const int round : {1, 2, 3})
        change("INSERT INTO score (round, player, wins, losses) VALUES (?, 1, 0, 0)", round);
    const auto all = [&] { return kept("answer") + kept("battle") + kept("duel") + kept("score"); };
    for (int i = 0; i < 50 && all() > 5; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(100));
    for (const auto* table : {"answer", "battle", "duel"}) EXPECT_EQ(kept(table), 1) << table;
    EXPECT_EQ(kept("score"), 2) << "the clock may be ahead";
}

TEST_F(Doors, ShowPagesInWhichNobodyElseCanWrite)
{
    const auto mira = player("Mira");
    EXPECT_NE(get(str("/player/", mira.id))->body.find("Mira"), std::string::npos);
    EXPECT_NE(get("/page/notice")->body.find("Weekly"), std::string::npos);
    EXPECT_NE(get("/store/android/asia")->body.find("new version"), std::string::npos) << "for a game that is too old";
    for (const auto* path :
         {"/login/mobile.aspx?GameID=%22%3E%3Cscript%3E", "/pay?id=%3Cscript%3E", "/player/%3Cscript%3E"})
        EXPECT_EQ(get(path)->body.find("<script>"), std::string::npos) << path;
}

TEST_F(Doors, OpenForAPartnersPlayer)
{
    httplib::Client browser("127.0.0.1", server.port());
    browser.set_read_timeout(60);
    const auto captcha = [&] {
        const auto cookie = browser.Get("/libs/captcha/image.php")->get_header_value("Set-Cookie");
        return httplib::Headers{{"Cookie", cookie.substr(0, cookie.find(';'))}};
    };
    const auto logIn = [&](const std::string& password) {
        return browser.Post(
            "/login/mobile.aspx", captcha(),
            httplib::Params{{"game", "26"}, {"id", "mira"}, {"password", password}, {"captcha", "tide"}});
    };
    const auto callback = logIn("secret")->get_header_value("Location");
    EXPECT_EQ(callback.find("/api/user/tenliologincallback?game=26&sid=1&id=mira&"), 0u);
    EXPECT_EQ(logIn("wrong")->get_header_value("Location"), "");
    auto login = browser.Post("/api/user/tenliologin", callback.substr(callback.find('?') + 1),
                              "application/x-www-form-urlencoded");
    EXPECT_NE(parseXml(login->body).child("xtoken").attribute("id"), "");
}

TEST_F(Doors, RefuseWhatATestWants)
{
    const auto mira = player("Mira");
    get("/trial?path=api/games/events&refuse=Closed");
    get("/trial?path=api/shop/buy&refuse=Sold%20out&code=399");
    EXPECT_EQ(get("/api/games/events?xtoken=" + mira.token)->body, R"({"error":"Closed"})");
    const auto refused = parseXml(get("/api/shop/buy?type=life_bottle&xtoken=" + mira.token)->body);
    EXPECT_EQ(refused.attribute("code"), "399");
    EXPECT_EQ(refused.child("description").text(), "Sold out");
    EXPECT_EQ(mira.record().lifeBottle, 1);
}

TEST_F(Doors, RefuseWhatIsNestedWithoutEnd)
{
    const auto mira = player("Mira");
    for (const int depth : {200, 4'000}) {
        const auto reply = get(
            str("/api/shop/sendTransactionAndroid?xtoken=", mira.token, "&originalMessage=", std::string(depth, '[')));
        EXPECT_EQ(parseXml(reply->body).child("description").text(), refusals::badReceipt.en) << depth;
    }
}
