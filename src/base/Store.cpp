#include "base/Store.h"

#include "base/Amf3.h"
#include "base/DataError.h"
#include "base/Settings.h"
#include "base/Trace.h"

#include <map>
#include <memory>
#include <sqlite3.h>

namespace fs = std::filesystem;

namespace {
/// The one file that holds all stores, a row each.
class StoreFile {
public:
    Value read(std::string_view name)
    {
        Value values;
        attempt([&] {
            const auto query = prepare("SELECT content FROM stores WHERE name = ?1", name);
            if (step(query) != SQLITE_ROW) return;
            const auto* content = static_cast<const char*>(sqlite3_column_blob(query.get(), 0));
            const std::string_view data(content, sqlite3_column_bytes(query.get(), 0));
            values = parseAmf3(data, str(_path.string(), ", store ", name));
        });
        return values;
    }

    void write(std::string_view name, const Bytes& content)
    {
        attempt([&] {
            const auto change = prepare("INSERT OR REPLACE INTO stores VALUES (?1, ?2)", name);
            sqlite3_bind_blob(change.get(), 2, content.data(), static_cast<int>(content.size()), SQLITE_STATIC);
            step(change);
        });
    }

    void close() { _database.reset(); }

private:
    struct Damaged {
        int result;
    };
    using Database = std::unique_ptr<sqlite3, decltype(&sqlite3_close)>;
    using Statement = std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)>;

    /// Runs something on the file; on a new one when the file turns out to be damaged.
    template <class Action>
    void attempt(Action action)
    {
        try {
            try {
                open();
                action();
            }
            catch (Damaged damage) {
                trace(_path.string(), ": ", sqlite3_errstr(damage.result), "; starting a new one");
                setAside();
                open();
                action();
            }
        }
        catch (Damaged damage) {
            trace(_path.string(), ": ", sqlite3_errstr(damage.result), " although it is new");
        }
        catch (const std::exception& error) {
            trace("Stores: ", error.what());
        }
    }

    void open()
    {
        if (_database) return;
        _path = settings::home() / "stores.db";
        sqlite3* opened = nullptr;
        const int result = sqlite3_open(_path.c_str(), &opened);
        Database database(opened, sqlite3_close);
        check(result);
        fs::permissions(_path, fs::perms::owner_read | fs::perms::owner_write);
        sqlite3_busy_timeout(opened, 2000);
        // A write-ahead log survives a killed program without waiting for the disk at each turn of a battle.
        for (const char* command : {"PRAGMA journal_mode = WAL", "PRAGMA synchronous = NORMAL",
                                    "CREATE TABLE IF NOT EXISTS stores (name TEXT PRIMARY KEY, content BLOB)"})
            check(sqlite3_exec(opened, command, nullptr, nullptr, nullptr));
        _database = std::move(database); // a half-opened one would fail until the game ends
    }

    void setAside()
    {
        close();
        std::error_code ignored;
        for (const char* part : {"", "-wal", "-shm"})
            fs::rename(_path.string() + part, _path.string() + ".damaged" + part, ignored);
    }

    Statement prepare(const char* text, std::string_view name)
    {
        sqlite3_stmt* statement = nullptr;
        check(sqlite3_prepare_v2(_database.get(), text, -1, &statement, nullptr));
        sqlite3_bind_text(statement, 1, name.data(), static_cast<int>(name.size()), SQLITE_TRANSIENT);
        return {statement, sqlite3_finalize};
    }

    int step(const Statement& statement)
    {
        const int result = sqlite3_step(statement.get());
        check(result);
        return result;
    }

    void check(int result)
    {
        if (result == SQLITE_OK || result == SQLITE_ROW || result == SQLITE_DONE) return;
        if (result == SQLITE_CORRUPT || result == SQLITE_NOTADB) throw Damaged{result};
        throw DataError(_path.string(), sqlite3_errstr(result));
    }

    fs::path _path;
    Database _database{nullptr, sqlite3_close};
};

StoreFile& file()
{
    static auto* file = new StoreFile;
    return *file;
}

auto& openStores()
{
    static auto* stores = new std::map<std::string, std::unique_ptr<Store>, std::less<>>;
    return *stores;
}
}

Store::Store(std::string_view name) : _name(name), _values(file().read(name)) {}

Store& Store::open(std::string_view name)
{
    auto& stores = openStores();
    if (const auto known = stores.find(name); known != stores.end()) return *known->second;
    return *stores.emplace(name, std::unique_ptr<Store>(new Store(name))).first->second;
}

void Store::flush()
{
    file().write(_name, toAmf3(_values));
}

void Store::closeAll()
{
    openStores().clear();
    file().close();
}
