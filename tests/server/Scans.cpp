#include "server/EveryOperation.h"
#include "server/GameServer.h"
#include "server/load/Crowd.h"

#include <chrono>
#include <set>
#include <sqlite3.h>
#include <thread>

namespace {
/// Notes the statements of all connections that go through whole tables.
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
        constexpr int many = 500;
        auto* const statement = static_cast<sqlite3_stmt*>(ended);
        const std::lock_guard lock(mutex);
        if (sqlite3_stmt_status(statement, SQLITE_STMTSTATUS_FULLSCAN_STEP, 1) > many)
            found.insert(sqlite3_sql(statement));
        return 0;
    }

    static std::set<std::string> take()
    {
        const std::lock_guard lock(mutex);
        return std::exchange(found, {});
    }

    static inline std::mutex mutex;
    static inline std::set<std::string> found;
};
}

TEST_F(Scans, AreMadeByNothingThatHappensOften)
{
    settleCrowd(house.db, 1000);
    const Watch watch;
    House house(this->house.setup);
    const GameServer server(house.setup, {});
    std::this_thread::sleep_for(std::chrono::milliseconds(1500)); // its first look after everything may take its time
    take();
    mira.become([](Player& player) { player.status = UserStatus::GM; });
    for (const auto& good : cases) {
        auto parameters = prepare(good);
        parameters["xtoken"] = mira.token;
        operate({.path = good.path, .parameters = parameters}, house);
        EXPECT_EQ(take(), std::set<std::string>()) << good.path;
    }
    std::this_thread::sleep_for(std::chrono::milliseconds(1500));
    EXPECT_EQ(take(), std::set<std::string>()) << "every second";
}
