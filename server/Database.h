#pragma once

#include <concepts>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

struct sqlite3;
struct sqlite3_stmt;

/// The one file in which everything is kept. Values stand for the ? of a statement, in their order.
///
///     for (const auto& [id, name] : db.rows<int, std::string>("SELECT id, name FROM player WHERE level > ?", 10))
///
/// Whoever uses it holds a Transaction.
class Database {
public:
    explicit Database(const std::filesystem::path& file);
    ~Database();
    Database(const Database&) = delete;

    template <class... Values>
    void run(std::string_view sql, const Values&... values)
    {
        Query(*this, sql, values...).next();
    }

    template <class... Columns, class... Values>
    std::vector<std::tuple<Columns...>> rows(std::string_view sql, const Values&... values)
    {
        std::vector<std::tuple<Columns...>> rows;
        for (Query query(*this, sql, values...); query.next();) rows.push_back(query.row<Columns...>());
        return rows;
    }

    /// The first row, if there is any.
    template <class... Columns, class... Values>
    std::optional<std::tuple<Columns...>> row(std::string_view sql, const Values&... values)
    {
        Query query(*this, sql, values...);
        if (!query.next()) return {};
        return query.row<Columns...>();
    }

    /// The first column of the first row; 0 or an empty text without a row.
    template <class Column, class... Values>
    Column value(std::string_view sql, const Values&... values)
    {
        return std::get<0>(row<Column>(sql, values...).value_or(std::tuple<Column>{}));
    }

    /// The id of the row that was inserted last.
    int insertedId() const;

    /// How many rows the last statement changed.
    int changes() const;

    /// Moves what was written since the last time from the journal into the file's main part, beside running requests:
    /// no player waits for the disk. Only what was settled survives a power cut for certain.
    void settle();

    /// A statement under way. It takes its prepared form from the shelf and puts it back at the end.
    class Query {
    public:
        template <class... Values>
        Query(Database& db, std::string_view sql, const Values&... values) :
            _db(db), _sql(sql), _statement(db.prepared(sql))
        {
            [[maybe_unused]] int index = 0;
            (bind(++index, values), ...);
        }
        ~Query();
        Query(const Query&) = delete;

        bool next();

        template <class... Columns>
        std::tuple<Columns...> row()
        {
            return [this]<std::size_t... Index>(std::index_sequence<Index...>)
            {
                return std::tuple<Columns...>(this->template column<Columns>(Index)...);
            }
            (std::index_sequence_for<Columns...>());
        }

        template <class Column>
        Column column(int index) const
        {
            if constexpr (std::integral<Column>)
                return static_cast<Column>(integer(index));
            else
                return Column(text(index));
        }

        void bind(int index, std::string_view text);
        void bind(int index, std::integral auto number) { bindInteger(index, number); }

    private:
        void bindInteger(int index, std::int64_t number);
        std::int64_t integer(int index) const;
        std::string text(int index) const;

        Database& _db;
        std::string_view _sql;
        sqlite3_stmt* _statement;
    };

private:
    friend class Transaction;

    /// Begins the journal anew. Steady writing would let it grow without end, so this keeps everybody waiting for the
    /// little that was written since it was settled.
    void shortenJournal();

    sqlite3_stmt* prepared(std::string_view sql);

    const std::filesystem::path _file;
    sqlite3* _connection = nullptr;
    sqlite3* _settler = nullptr; ///< kept, since a file that is opened on a read-only disk stays open
    std::multimap<std::string, sqlite3_stmt*, std::less<>> _shelf;
    std::mutex _mutex;
};

/// A record with the columns of a row as its members.
template <class Record, class... Columns>
Record record(std::tuple<Columns...> row)
{
    return std::apply([](Columns&... columns) { return Record{std::move(columns)...}; }, row);
}

/// All or nothing, one at a time. What is not committed is undone.
class Transaction {
public:
    explicit Transaction(Database& db);
    ~Transaction();

    void commit();

private:
    Database& _db;
    std::lock_guard<std::mutex> _lock;
    bool _open = true;
};
