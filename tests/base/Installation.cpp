#include "base/DataError.h"
#include "base/Store.h"
#include "base/TestHome.h"
#include "base/Text.h"
#include "base/Trace.h"

#include <csignal>
#include <fstream>
#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {
struct Installation : testing::Test {
    TestHome home;
    static fs::perms mode(const fs::path& path) { return fs::status(path).permissions(); }
};

TEST_F(Installation, AStartOptionWinsOverTheSettingsFile)
{
    std::ofstream(settings::home() / "settings.json") << R"({"zone":"asia","lang":"th","port":8080})";
    const char* arguments[] = {"game", "--zone", "qex", "--fullscreen", "--title=a=b"};
    settings::readArguments(5, arguments);
    EXPECT_EQ(settings::text("zone"), "qex");
    EXPECT_EQ(settings::text("lang", "en"), "th");
    EXPECT_EQ(settings::text("port"), "8080");
    EXPECT_EQ(settings::text("fullscreen"), "true");
    EXPECT_EQ(settings::text("title"), "a=b");
    EXPECT_EQ(settings::text("nothing", "else"), "else");
}

TEST_F(Installation, AMisspeltStartOptionIsRefusedWithTheListOfAll)
{
    settings::takeOptions({{"port 8080", "where to listen"}, {"line", ""}});
    for (const char* good : {"--port=1", "--line", "--help"}) {
        const char* arguments[] = {"server", good};
        EXPECT_NO_THROW(settings::readArguments(2, arguments)) << good;
    }
    for (const char* bad : {"--prot=1", "--por", "--"}) {
        const char* arguments[] = {"server", bad};
        try {
            settings::readArguments(2, arguments);
            ADD_FAILURE() << bad;
        }
        catch (const DataError& error) {
            EXPECT_THAT(error.what(), testing::HasSubstr("--port 8080"));
            EXPECT_THAT(error.what(), testing::Not(testing::HasSubstr("--line")));
        }
    }
    settings::takeOptions({});
}

TEST_F(Installation, LiesInTheUsersDataAndNeverWhereTheGameWasStarted)
{
    const std::string own = home.path / "own", data = home.path / "data", user = home.path / "user";
    const struct {
        std::string option, data, user, expected;
    } cases[] = {
        {own, data, user, own},
        {"", data, user, data + "/ardenttide"},
        {"", "", user, user + "/.local/share/ardenttide"},
        {"", "data", user, user + "/.local/share/ardenttide"},
        {"", "", "", ""},
        {"", "", ".", ""},
    };
    for (const auto& [option, dataHome, userHome, expected] : cases) {
        SCOPED_TRACE(str("--home '", option, "' XDG_DATA_HOME='", dataHome, "' HOME='", userHome, '\''));
        settings::set("home", option);
        setenv("XDG_DATA_HOME", dataHome.c_str(), true);
        setenv("HOME", userHome.c_str(), true);
        if (expected.empty())
            EXPECT_THROW(settings::home(), DataError);
        else
            EXPECT_EQ(settings::home(), expected);
    }
}

TEST_F(Installation, AssetsNeverLieOutsideTheirFolder)
{
    settings::set("assets", "/made");
    EXPECT_EQ(settings::asset("sound/../monster/7.png"), "/made/monster/7.png");
    for (const char* name : {"../secret", "monster/../../secret", "/etc/passwd"})
        EXPECT_THROW(settings::asset(name), DataError) << name;
}

TEST_F(Installation, TheKeyIsMadeOnceAndRefusedWhenMalformed)
{
    const auto numbers = settings::colorList();
    EXPECT_EQ(settings::colorList(), numbers);
    const auto file = home.path / "cipher.key";
    EXPECT_EQ(mode(file), fs::perms::owner_read | fs::perms::owner_write);
    for (const char* content : {"", "1 2 3 4 5 6", "1048575 x", "99999999999 1 1 1 1 1"}) {
        std::ofstream(file) << content;
        EXPECT_THROW(settings::colorList(), DataError) << content;
    }
}

TEST_F(Installation, AStoreIsSharedAtOnceAndKeptOnceFlushed)
{
    auto& store = Store::open("tutorial");
    store.set("part1", true);
    EXPECT_TRUE(Store::open("tutorial").get("part1").toBool()) << "seen before it is flushed";
    EXPECT_TRUE(Store::open("other").get("part1").isNone());
    store.flush();
    store.set("part2", true);
    Store::closeAll();

    auto& again = Store::open("tutorial");
    EXPECT_TRUE(again.get("part1").toBool());
    EXPECT_TRUE(again.get("part2").isNone()) << "never flushed";
    again.clear();
    again.flush();
    Store::closeAll();
    EXPECT_TRUE(Store::open("tutorial").get("part1").isNone());
    EXPECT_EQ(mode(home.path / "stores.db"), fs::perms::owner_read | fs::perms::owner_write);
    EXPECT_EQ(mode(home.path), fs::perms::owner_all);
}

TEST_F(Installation, AnyTextNamesAStoreOfItsOwn)
{
    const std::string names[] = {"", "../../evil", "a'; DROP TABLE stores; --", "ก", std::string(5000, 'x')};
    for (const auto& name : names) {
        Store::open(name).set("name", name);
        Store::open(name).flush();
    }
    Store::closeAll();
    for (const auto& name : names) EXPECT_EQ(Store::open(name).get("name").toText(), name);
}

TEST_F(Installation, AKilledProgramLosesNothingThatWasFlushed)
{
    const pid_t game = fork();
    if (game == 0) {
        auto& battle = Store::open("battle");
        for (int turn = 1; turn <= 50; ++turn) {
            battle.set("turn", turn);
            battle.flush();
        }
        kill(getpid(), SIGKILL);
    }
    int status = 0;
    waitpid(game, &status, 0);
    EXPECT_TRUE(WIFSIGNALED(status));
    EXPECT_EQ(Store::open("battle").get("turn").toInt(), 50);
}

TEST_F(Installation, StoresAreKeptOnceTheDiskTakesThemAgain)
{
    const auto file = settings::home() / "stores.db";
    fs::create_directory(file); // nothing can be written there
    auto& battle = Store::open("battle");
    battle.set("turn", 7);
    battle.flush();
    fs::remove(file);
    battle.flush();
    Store::closeAll();
    EXPECT_EQ(Store::open("battle").get("turn").toInt(), 7);
}

TEST_F(Installation, ADamagedStoreFileIsSetAsideAndCountsAsEmpty)
{
    auto& store = Store::open("language");
    store.set("text", std::string(100000, 'x'));
    store.flush();
    Store::closeAll();
    const auto file = home.path / "stores.db";
    const auto size = fs::file_size(file);
    std::fstream damage(file, std::ios::in | std::ios::out | std::ios::binary);
    damage.seekp(100) << std::string(size - 100, '\x5a');
    damage.close();

    std::string report;
    traced().addOnce(nullptr, [&](const std::string& line) { report = line; });
    auto& empty = Store::open("language");
    EXPECT_THAT(report, testing::StartsWith(file.string()));
    EXPECT_TRUE(empty.get("text").isNone());
    EXPECT_EQ(fs::file_size(home.path / "stores.db.damaged"), size);
    empty.set("language", "th");
    empty.flush();
    Store::closeAll();
    EXPECT_EQ(Store::open("language").get("language").toText(), "th");
}
}
