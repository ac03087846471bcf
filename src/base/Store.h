#pragma once

#include "base/Value.h"

/// A named set of values that outlives the program: which lessons were seen, the sound switches, a battle
/// under way.
///
///     auto& tutorial = Store::open("tutorial");
///     tutorial.set("part1", true);
///     tutorial.flush();
///
/// Everybody who opens a name shares one store, so that a change is seen at once, also before it is flushed.
/// All stores live in one file that only the user can read; a damaged one is set aside and counts as empty.
class Store {
public:
    /// Any text is a name.
    static Store& open(std::string_view name);

    /// The value of a key; none when there isn't any.
    const Value& get(std::string_view key) const { return _values[key]; }
    void set(std::string_view key, Value value) { _values.set(key, std::move(value)); }
    void remove(std::string_view key) { _values.remove(key); }
    void clear() { _values = {}; }

    /// Writes the store to the device now, as a whole or not at all.
    void flush();

    /// Forgets what was not flushed, in all stores, as the end of the program does. References to them end.
    static void closeAll();

    Store(const Store&) = delete;

private:
    explicit Store(std::string_view name);

    std::string _name;
    Value _values;
};
