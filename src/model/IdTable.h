#pragma once

#include <algorithm>
#include <functional>
#include <utility>
#include <vector>

/// Records by id: found in constant time, walked in ascending order. Records stay where they are for good.
template <class Record, auto Id>
class IdTable {
public:
    IdTable() = default;

    explicit IdTable(std::vector<Record> records) : _records(std::move(records))
    {
        std::ranges::sort(_records, {}, Id);
        if (!_records.empty()) _byID.resize(std::invoke(Id, _records.back()) + 1);
        for (Record& record : _records) _byID[std::invoke(Id, record)] = &record;
    }

    IdTable(IdTable&&) noexcept = default;
    IdTable& operator=(IdTable&&) noexcept = default;

    /// The record of this id, or none.
    const Record* find(int id) const { return id >= 0 && id < static_cast<int>(_byID.size()) ? _byID[id] : nullptr; }
    Record* find(int id) { return const_cast<Record*>(std::as_const(*this).find(id)); }

    int size() const { return static_cast<int>(_records.size()); }
    auto begin() const { return _records.begin(); }
    auto end() const { return _records.end(); }
    auto begin() { return _records.begin(); }
    auto end() { return _records.end(); }

private:
    std::vector<Record> _records;
    std::vector<Record*> _byID;
};
