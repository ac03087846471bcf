#include "server/EveryOperation.h"
#include "server/GameServer.h"
#include "server/load/Crowd.h"

#include <chrono>
#include <set>
#include <sqlite3.h>
#include <thread>

namespace {
/// Notes the statements of all connections that go through many rows.
class Scans : public EveryOperation {
protected:
    struct Watch {
        Watch() { sqlite3_auto_extension(reinterpret_cast<void (*)()>(attach)); }
        ~Watch() { sqlite3_reset_auto_extension(); }
    };

    static int attach(sqlite3* connection, char**, const void*)
    {
        return sqlite3_trace_v2(connection, SQLITE_TRACE_PROFILE, note, nullptr);
    }

    static int note(unsigned, void*, void* ended, void*)
    {
        constexpr int many = 2500;
        auto* const statement = static_cast<sqlite3_stmt*>(ended);
        const std::lock_guard lock(mutex);
        if (sqlite3_stmt_status(statement, SQLITE_STMTSTATUS_VM_STEP, 1) > many) found.insert(sqlite3_sql(statement));
        return 0;
    }

    /// Leaves Mira with thousands of old duels and payments, and her friends with as many cards, and lets many others
    /// duel.
    void hoard()
    {
        const auto now = wallClock::seconds();
        change(str(thousands, "INSERT INTO duel (a, b, aPartner, aSeen, random, password, state) "
                              "SELECT ?1, ?2, '', ?3, 1, '', 'left' FROM n"),
               mira.id, tobin.id, now);
        change(str(thousands, "INSERT INTO duel (a, b, aPartner, aSeen, bSeen, moved, random, password, state) "
                              "SELECT -i, -i, '', ?1, ?1, ?1, 1, '', 'running' FROM n"),
               now);
        change(
            str(thousands, "INSERT INTO payment (id, player, partner, gems, paid) SELECT i, ?, 'another', 5, 1 FROM n"),
            mira.id);
        change(str(thousands, "INSERT INTO card (player, data) SELECT friend, 1 FROM n, friend WHERE player = ?"),
               mira.id);
        change("UPDATE card SET id = id + 1000000 WHERE troop = 0"); // their leaders came last
    }

    /// Leaves what somebody has who began thousands of battles within the hour. The first answer is to be forgotten.
    void flood()
    {
        const auto now = wallClock::seconds();
        change(str(thousands, "INSERT INTO battle (serial, player, level, exp, coin, cards, time) "
                              "SELECT i, ?1, 46, 1, 1, '', ?2 - 60 FROM n"),
               mira.id, now);
        change(str(thousands, "INSERT INTO answer (player, request, body, time) "
                              "SELECT ?1, i, '', ?2 - iif(i = 1, 4000, 60) FROM n"),
               mira.id, now);
    }

    static std::set<std::string> take()
    {
        const std::lock_guard lock(mutex);
        return std::exchange(found, {});
    }

    static constexpr std::string_view thousands =
        "WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 5000) ";
    static inline std::mutex mutex;
    static inline std::set<std::string> found;
};
}

TEST_F(Scans, AreMadeByNothingThatHappensOften)
{
    settleCrowd(house.db, 1000);
    hoard();
    const Watch watch;
    House house(this->house.setup);
    const GameServer server(house.setup, {});
    std::this_thread::sleep_for(std::chrono::milliseconds(1500)); // its first look after everything may take its time
    take();
    mira.become([](Player& player) { player.status = UserStatus::GM; });
    const auto tryOut = [&](const Case& good) {
        auto parameters = prepare(good);
        parameters["xtoken"] = mira.token;
        operate({.path = good.path, .parameters = parameters}, house);
        EXPECT_EQ(take(), std::set<std::string>()) << good.path;
    };
    std::ranges::for_each(cases, tryOut);
    flood();
    tryOut(*std::ranges::find(cases, "api/games/startlevel", &Case::path));
    std::this_thread::sleep_for(std::chrono::milliseconds(1500));
    EXPECT_EQ(take(), std::set<std::string>()) << "every second";
}
