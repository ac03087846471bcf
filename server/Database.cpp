#include "server/Database.h"

#include "base/DataError.h"

#include <sqlite3.h>

namespace {
constexpr std::uintmax_t longestJournal = 16 << 20;
constexpr int patience = 10'000; // milliseconds

sqlite3* open(const std::filesystem::path& file)
{
    sqlite3* connection = nullptr;
    const int result = sqlite3_open_v2(file.c_str(), &connection,
                                       SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_NOMUTEX, nullptr);
    if (result != SQLITE_OK) throw DataError(file.string(), "cannot be opened");
    std::filesystem::permissions(file, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
    sqlite3_busy_timeout(connection, patience);
    return connection;
}

void check(int result, sqlite3* connection)
{
    if (result != SQLITE_OK && result != SQLITE_DONE && result != SQLITE_ROW)
        throw DataError(sqlite3_errmsg(connection));
}
}

Database::Database(const std::filesystem::path& file) : _file(file), _connection(open(file)), _settler(open(file))
{
    // Written changes are safe in the journal as soon as they are committed, whatever happens to this program. What
    // happens to the machine may cost the last second.
    run("PRAGMA journal_mode = WAL");
    run("PRAGMA synchronous = NORMAL");
    run("PRAGMA wal_autocheckpoint = 0");
    run("PRAGMA foreign_keys = ON");
    run("PRAGMA cache_size = -65536");
}

Database::~Database()
{
    for (const auto& [sql, statement] : _shelf) sqlite3_finalize(statement);
    sqlite3_close(_settler);
    sqlite3_close(_connection);
}

int Database::insertedId() const
{
    return static_cast<int>(sqlite3_last_insert_rowid(_connection));
}

int Database::changes() const
{
    return sqlite3_changes(_connection);
}

void Database::settle()
{
    // A connection finds the journal with its first look at the file.
    sqlite3_exec(_settler, "SELECT count(*) FROM sqlite_master; PRAGMA wal_checkpoint(PASSIVE)", nullptr, nullptr,
                 nullptr);
    std::error_code none;
    if (std::filesystem::file_size(_file.string() + "-wal", none) > longestJournal && !none) shortenJournal();
}

void Database::shortenJournal()
{
    const std::lock_guard lock(_mutex);
    sqlite3_busy_timeout(_connection, 0); // whoever reads the file for long, such as a backup, keeps no player waiting
    sqlite3_wal_checkpoint_v2(_connection, nullptr, SQLITE_CHECKPOINT_TRUNCATE, nullptr, nullptr);
    sqlite3_busy_timeout(_connection, patience);
}

sqlite3_stmt* Database::prepared(std::string_view sql)
{
    if (const auto ready = _shelf.find(sql); ready != _shelf.end()) return _shelf.extract(ready).mapped();
    sqlite3_stmt* statement = nullptr;
    check(sqlite3_prepare_v3(_connection, sql.data(), static_cast<int>(sql.size()), SQLITE_PREPARE_PERSISTENT,
                             &statement, nullptr),
          _connection);
    return statement;
}

Database::Query::~Query()
{
    sqlite3_reset(_statement);
    _db._shelf.emplace(_sql, _statement);
}

bool Database::Query::next()
{
    const int result = sqlite3_step(_statement);
    check(result, _db._connection);
    return result == SQLITE_ROW;
}

void Database::Query::bind(int index, std::string_view text)
{
    check(sqlite3_bind_text(_statement, index, text.data() ? text.data() : "", static_cast<int>(text.size()),
                            SQLITE_TRANSIENT),
          _db._connection);
}

void Database::Query::bindInteger(int index, std::int64_t number)
{
    check(sqlite3_bind_int64(_statement, index, number), _db._connection);
}

std::int64_t Database::Query::integer(int index) const
{
    return sqlite3_column_int64(_statement, index);
}

std::string Database::Query::text(int index) const
{
    const auto* const text = reinterpret_cast<const char*>(sqlite3_column_text(_statement, index));
    return text ? std::string(text, sqlite3_column_bytes(_statement, index)) : std::string();
}

Transaction::Transaction(Database& db) : _db(db), _lock(db._mutex)
{
    _db.run("BEGIN IMMEDIATE");
}

Transaction::~Transaction()
{
    if (!_open) return;
    try {
        _db.run("ROLLBACK");
    }
    catch (const DataError&) { // a full disk has already undone it
    }
}

void Transaction::commit()
{
    _db.run("COMMIT");
    _open = false;
}
