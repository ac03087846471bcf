#include "base/Value.h"

#include "base/Number.h"
#include "base/Text.h"

#include <algorithm>
#include <cmath>

template <class T>
const T& Value::as() const
{
    static const T nothing{};
    const auto* held = std::get_if<T>(&_value);
    return held ? *held : nothing;
}

template <class T>
T& Value::become()
{
    if (!holds<T>()) _value = T{};
    return std::get<T>(_value);
}

bool Value::toBool() const
{
    if (isText()) return !as<std::string>().empty();
    if (isBytes() || isList() || isMap()) return true;
    const double number = toNumber();
    return number != 0 && !std::isnan(number);
}

int Value::toInt() const
{
    return ::toInt(toNumber());
}

std::int64_t Value::toInteger() const
{
    if (isInteger()) return as<std::int64_t>();
    constexpr double limit = 9007199254740992; // beyond it a double skips whole numbers
    const double number = toNumber();
    return std::isnan(number) ? 0 : static_cast<std::int64_t>(std::clamp(number, -limit, limit));
}

double Value::toNumber() const
{
    if (isBool()) return as<bool>();
    if (isInteger()) return static_cast<double>(as<std::int64_t>());
    if (isText()) return ::toNumber(as<std::string>());
    return as<double>();
}

std::string Value::toText() const
{
    if (isBool()) return as<bool>() ? "true" : "false";
    if (isInteger()) return std::to_string(as<std::int64_t>());
    if (isNumber()) return number(as<double>());
    return as<std::string>();
}

const Bytes& Value::toBytes() const
{
    return as<Bytes>();
}

const Value::List& Value::toList() const
{
    return as<List>();
}

const Value::Map& Value::toMap() const
{
    return as<Map>();
}

const Value& Value::operator[](std::string_view name) const
{
    static const Value none;
    const auto& members = toMap();
    const auto found = std::ranges::find(members, name, &Map::value_type::first);
    return found == members.end() ? none : found->second;
}

const Value& Value::operator[](std::size_t index) const
{
    static const Value none;
    const auto& entries = toList();
    return index < entries.size() ? entries[index] : none;
}

bool Value::has(std::string_view name) const
{
    return std::ranges::find(toMap(), name, &Map::value_type::first) != toMap().end();
}

void Value::set(std::string_view name, Value value)
{
    auto& members = become<Map>();
    const auto found = std::ranges::find(members, name, &Map::value_type::first);
    if (found == members.end())
        members.emplace_back(name, std::move(value));
    else
        found->second = std::move(value);
}

void Value::remove(std::string_view name)
{
    if (isMap()) std::erase_if(std::get<Map>(_value), [&](const auto& member) { return member.first == name; });
}

void Value::set(std::size_t index, Value value)
{
    auto& entries = become<List>();
    if (index >= entries.size()) entries.resize(index + 1);
    entries[index] = std::move(value);
}

bool Value::operator==(const Value& other) const
{
    if (isNumber() && other.isNumber() && _value.index() != other._value.index()) return toNumber() == other.toNumber();
    if (!isMap() || !other.isMap()) return _value == other._value;
    return toMap().size() == other.toMap().size() && std::ranges::all_of(toMap(), [&](const auto& member) {
               return other.has(member.first) && other[member.first] == member.second;
           });
}
