#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

/// Raw bytes, where they must be told from text.
struct Bytes : std::string {
    Bytes() = default;
    explicit Bytes(std::string bytes) : std::string(std::move(bytes)) {}
};

/// Anything that a reply, a store or a package can hold.
///
///     Value card = Value::Map{{"cid", 1}, {"lv", 5}};
///     card.set("slv", 1);
///     int energy = reply["data"]["energy"].toInt();
///
/// Reading never fails: what isn't there, or is of another kind, reads as nothing, 0 or an empty text.
class Value {
public:
    using List = std::vector<Value>;
    using Map = std::vector<std::pair<std::string, Value>>; ///< in the order in which members were added

    Value() = default;
    Value(std::nullptr_t) {}
    Value(std::same_as<bool> auto value) : _value(value) {}
    template <std::integral Integer>
    requires(!std::same_as<Integer, bool>) Value(Integer value) : _value(static_cast<std::int64_t>(value)) {}
    Value(double value) : _value(value) {}
    Value(std::string text) : _value(std::move(text)) {}
    Value(std::string_view text) : _value(std::string(text)) {}
    Value(const char* text) : _value(std::string(text)) {}
    Value(Bytes bytes) : _value(std::move(bytes)) {}
    Value(List list) : _value(std::move(list)) {}
    Value(Map map) : _value(std::move(map)) {}

    bool isNone() const { return holds<std::monostate>(); }
    bool isBool() const { return holds<bool>(); }
    bool isInteger() const { return holds<std::int64_t>(); }
    bool isNumber() const { return isInteger() || holds<double>(); }
    bool isText() const { return holds<std::string>(); }
    bool isBytes() const { return holds<Bytes>(); }
    bool isList() const { return holds<List>(); }
    bool isMap() const { return holds<Map>(); }

    /// False for nothing, false, 0, NaN and the empty text; lists and maps are true even when they are empty.
    bool toBool() const;

    /// Numbers are cut toward zero, texts are read as numbers, true is 1.
    int toInt() const;
    std::int64_t toInteger() const; ///< for numbers that an int cannot hold, such as times
    double toNumber() const;
    std::string toText() const;

    const Bytes& toBytes() const;
    const List& toList() const;
    const Map& toMap() const;

    /// A member of a map or an entry of a list.
    const Value& operator[](std::string_view name) const;
    const Value& operator[](std::size_t index) const;
    bool has(std::string_view name) const;

    /// Writes a member, at the end when it is new. Makes a map of what was none.
    void set(std::string_view name, Value value);
    void remove(std::string_view name);

    /// Writes an entry; entries missing before it are none. Makes a list of what was none.
    void set(std::size_t index, Value value);
    void push(Value value) { set(toList().size(), std::move(value)); }

    /// 3 and 3.0 are equal; maps are equal whatever the order of their members.
    bool operator==(const Value& other) const;

private:
    template <class T>
    bool holds() const
    {
        return std::holds_alternative<T>(_value);
    }
    template <class T>
    const T& as() const;
    template <class T>
    T& become();

    std::variant<std::monostate, bool, std::int64_t, double, std::string, Bytes, List, Map> _value;
};
