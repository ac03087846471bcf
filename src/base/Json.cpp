#include "base/Json.h"

#include "base/DataError.h"
#include "base/Encoding.h"

#include <cmath>
#include <nlohmann/json.hpp>

using Json = nlohmann::ordered_json;

namespace {
constexpr int deepest = 200;

Json write(const Value& value)
{
    if (value.isNone()) return nullptr;
    if (value.isBool()) return value.toBool();
    if (value.isInteger()) return value.toInteger();
    if (value.isNumber()) {
        const double number = value.toNumber();
        if (std::trunc(number) == number && std::abs(number) < 1e15) return static_cast<std::int64_t>(number);
        return number;
    }
    if (value.isText()) return value.toText();
    if (value.isBytes()) return toBase64(value.toBytes());
    if (value.isList()) {
        auto list = Json::array();
        for (const auto& entry : value.toList()) list.push_back(write(entry));
        return list;
    }
    auto map = Json::object();
    for (const auto& [name, member] : value.toMap()) map[name] = write(member);
    return map;
}

Value read(Json& json, int depth)
{
    if (depth > deepest) throw DataError("nested too deeply");
    switch (json.type()) {
    case Json::value_t::boolean: return json.get<bool>();
    case Json::value_t::number_integer: return json.get<std::int64_t>();
    case Json::value_t::number_unsigned:
        if (json.get<std::uint64_t>() <= INT64_MAX) return json.get<std::int64_t>();
        return json.get<double>();
    case Json::value_t::number_float: return json.get<double>();
    case Json::value_t::string: return std::move(json.get_ref<std::string&>());
    case Json::value_t::array: {
        Value::List list;
        for (auto& entry : json) list.push_back(read(entry, depth + 1));
        return list;
    }
    case Json::value_t::object: {
        Value::Map map;
        for (auto& [name, member] : json.items()) map.emplace_back(name, read(member, depth + 1));
        return map;
    }
    default: return nullptr;
    }
}
}

std::string toJson(const Value& value)
{
    return write(value).dump(-1, ' ', false, Json::error_handler_t::replace);
}

Value parseJson(std::string_view text, std::string_view source)
{
    try {
        auto json = Json::parse(text);
        return read(json, 0);
    }
    catch (const Json::parse_error& error) {
        throw DataError(source, "not JSON from byte " + std::to_string(error.byte) + " on");
    }
    catch (const std::exception& error) {
        throw DataError(source, error.what());
    }
}
