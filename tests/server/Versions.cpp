#include "base/DataError.h"
#include "base/File.h"
#include "base/Store.h"
#include "base/TestHome.h"
#include "base/Text.h"
#include "base/WallClock.h"
#include "base/Xml.h"
#include "model/EncryptManager.h"
#include "server/Operator.h"

#include <gtest/gtest.h>
#include <sqlite3.h>

namespace {
class Versions : public testing::Test {
protected:
    Versions() { wallClock::freeze(1'400'000'000'000); }
    ~Versions() override { wallClock::release(); }

    /// Makes a file as the first version has left it.
    void writeFirst(const std::string& name) const
    {
        write(name, readFile(std::filesystem::path(FIRST_VERSION) / (name + ".sql")));
    }

    void write(const std::string& name, const std::string& sql) const
    {
        sqlite3* file = nullptr;
        sqlite3_open((settings::home() / name).c_str(), &file);
        ASSERT_EQ(sqlite3_exec(file, str("BEGIN;", sql, ";COMMIT").c_str(), nullptr, nullptr, nullptr), SQLITE_OK)
            << sqlite3_errmsg(file);
        sqlite3_close(file);
    }

    House open(const std::string& name) const { return House({.store = settings::home() / name, .assets = home.path}); }

    /// All tables with their columns, all indexes and triggers.
    static std::vector<std::tuple<std::string, std::string>> structure(House& house)
    {
        const Transaction transaction(house.db);
        return house.db.rows<std::string, std::string>(
            "SELECT part.type || ' ' || part.name, group_concat(column.name || column.type || column.dflt_value) "
            "FROM sqlite_master AS part LEFT JOIN pragma_table_info(part.name) AS column "
            "GROUP BY part.name ORDER BY part.name");
    }

    const TestHome home;
};
}

TEST_F(Versions, GoOnWhereAnOlderOneStopped)
{
    writeFirst("server.db");
    writeFirst("stores.db");
    EXPECT_TRUE(Store::open("tutorial").get("part1").toBool());

    for (int start = 0; start < 2; ++start) {
        auto house = open("server.db");
        const auto ask = [&](std::string_view path, Request::Texts parameters = {}) {
            parameters.emplace("xtoken", "mira's");
            const auto reply = parseXml(operate({.path = std::string(path), .parameters = parameters}, house)->body);
            EXPECT_EQ(reply.child("description").text(), "") << path;
            return reply;
        };
        const auto info = ask("api/user/playerinfo");
        EXPECT_EQ(info.child("name").text(), "Mira");
        EXPECT_EQ(info.child("gem").text(), "4");
        EXPECT_EQ(info.child("coin").text(), start == 0 ? "2345" : "2405");
        EXPECT_EQ(info.child("worldranking").text(), "2") << "only Kaede has won more duels";
        EXPECT_EQ(info.child("dailylogin").attribute("day"), "4") << "the day after the third";
        EXPECT_EQ(ask("api/user/playercards").children().size(), start == 0 ? 3u : 4u);
        EXPECT_EQ(ask("api/user/giftlist").child("gifts").children().size(), 2u);
        EXPECT_EQ(ask("api/games/fightingpartner").children().size(), 3u);

        // The tutorial's battle was on when the new version came.
        const Value report = Value::Map{{"serial", "the tutorial's"}};
        const auto victory = ask("api/games/finishlevel", {{"data", EncryptManager::core().encryptUTF(report)}});
        EXPECT_EQ(victory.child("level").attribute("id"), "45");
    }
}

TEST_F(Versions, EndInTheSameTables)
{
    writeFirst("server.db");
    auto old = open("server.db"), fresh = open("new.db");
    EXPECT_EQ(structure(old), structure(fresh));
}

TEST_F(Versions, LeaveTheFileOfANewerOneAlone)
{
    write("server.db", "CREATE TABLE player (id INTEGER); PRAGMA user_version = 1000");
    EXPECT_THROW(open("server.db"), DataError);
}
