#include "base/Amf3.h"

#include "base/DataError.h"
#include "base/Number.h"

#include <algorithm>
#include <bit>
#include <optional>
#include <unordered_map>

namespace {
enum Marker : unsigned char {
    undefinedMarker,
    nullMarker,
    falseMarker,
    trueMarker,
    integerMarker,
    doubleMarker,
    stringMarker,
    xmlDocumentMarker,
    dateMarker,
    arrayMarker,
    objectMarker,
    xmlMarker,
    byteArrayMarker,
    intVectorMarker,
    uintVectorMarker,
    doubleVectorMarker,
    objectVectorMarker,
};

constexpr std::int64_t integerLimit = 1 << 28; // integers have 29 bits with their sign

class Writer {
public:
    Bytes written;

    void write(const Value& value)
    {
        if (value.isNone()) return byte(nullMarker);
        if (value.isBool()) return byte(value.toBool() ? trueMarker : falseMarker);
        if (value.isNumber()) return number(value);
        if (value.isList()) return list(value.toList());
        if (value.isMap()) return map(value.toMap());
        if (value.isText()) {
            byte(stringMarker);
            return text(value.toText());
        }
        byte(byteArrayMarker);
        counted(value.toBytes().size());
        written += value.toBytes();
    }

private:
    void byte(unsigned value) { written += static_cast<char>(value); }

    /// A number of up to 29 bits, seven to a byte.
    void packed(unsigned value)
    {
        if (value >= 1 << 21) {
            for (const int shift : {22, 15, 8}) byte((value >> shift & 0x7F) | 0x80);
            return byte(value);
        }
        for (const int shift : {14, 7})
            if (value >= 1u << shift) byte((value >> shift & 0x7F) | 0x80);
        byte(value & 0x7F);
    }

    /// The length of something that follows here rather than being a reference.
    void counted(std::size_t count)
    {
        if (count >= integerLimit) throw DataError("too large to be written");
        packed(static_cast<unsigned>(count) << 1 | 1);
    }

    void number(const Value& value)
    {
        const auto whole = value.toInteger();
        if (value.isInteger() && whole >= -integerLimit && whole < integerLimit) {
            byte(integerMarker);
            return packed(static_cast<unsigned>(whole) & 0x1FFFFFFF);
        }
        byte(doubleMarker);
        const auto bits = std::bit_cast<std::uint64_t>(value.toNumber());
        for (int shift = 56; shift >= 0; shift -= 8) byte(bits >> shift & 0xFF);
    }

    void text(const std::string& text)
    {
        if (!text.empty()) {
            const auto [known, isNew] = _texts.try_emplace(text, _texts.size());
            if (!isNew) return packed(known->second << 1);
        }
        counted(text.size());
        written += text;
    }

    void list(const Value::List& list)
    {
        const auto isRecord = [](const Value& entry) { return entry.isMap() || entry.isNone(); };
        if (std::ranges::all_of(list, isRecord) && std::ranges::any_of(list, &Value::isMap)) {
            byte(objectVectorMarker);
            counted(list.size());
            byte(0);  // may grow
            text(""); // entries of any class
        }
        else {
            byte(arrayMarker);
            counted(list.size());
            text(""); // no named entries
        }
        for (const auto& entry : list) write(entry);
    }

    void map(const Value::Map& map)
    {
        byte(objectMarker);
        if (std::exchange(_classKnown, true)) {
            byte(0b0001); // the class that was described first
        }
        else {
            byte(0b1011); // described here, members come by name
            text("");
        }
        for (const auto& [name, member] : map) {
            if (name.empty()) continue; // would end the object
            text(name);
            write(member);
        }
        text("");
    }

    std::unordered_map<std::string, unsigned> _texts;
    bool _classKnown = false;
};

class Reader {
public:
    explicit Reader(std::string_view data) : _data(data), _room(leastRoom + data.size() * roomForAByte) {}

    bool isAtEnd() const { return _data.empty(); }

    Value read(int depth = 0)
    {
        if (depth > deepest) throw DataError("nested too deeply");
        spend(sizeof(Value));
        const auto marker = byte();
        switch (marker) {
        case undefinedMarker:
        case nullMarker: return {};
        case falseMarker: return false;
        case trueMarker: return true;
        case integerMarker: return static_cast<std::int32_t>(packed() << 3) >> 3;
        case doubleMarker: return real();
        case stringMarker: return text();
        default: break;
        }
        if (marker > objectVectorMarker) throw DataError("unknown marker " + std::to_string(marker));

        const auto header = packed();
        if (!(header & 1)) return known(header >> 1, depth);
        const auto place = _objects.size();
        _objects.emplace_back();
        auto object = content(marker, header >> 1, depth);
        measure(object, depth);
        _objects[place] = object;
        return object;
    }

private:
    struct Class {
        bool dynamic;
        std::vector<std::string> members;
    };

    static constexpr int deepest = 100;
    static constexpr std::size_t leastRoom = 64 << 10, roomForAByte = 200; // the game's own data takes a fifth of it

    Value content(unsigned char marker, unsigned count, int depth)
    {
        switch (marker) {
        case dateMarker: return real();
        case xmlDocumentMarker:
        case xmlMarker: return std::string(take(count));
        case byteArrayMarker: return Bytes(std::string(take(count)));
        case arrayMarker: return array(count, depth);
        case objectMarker: return object(count, depth);
        default: return vector(marker, count, depth);
        }
    }

    Value array(unsigned count, int depth)
    {
        auto named = namedMembers(depth);
        auto list = entries(count, depth);
        const auto isIndex = [](const std::string& name) {
            return name.size() < 10 && std::ranges::all_of(name, [](char c) { return c >= '0' && c <= '9'; });
        };
        if (!std::ranges::all_of(named, isIndex, &Value::Map::value_type::first)) {
            for (std::size_t i = 0; i < list.size(); ++i) named.emplace_back(std::to_string(i), std::move(list[i]));
            return named;
        }
        Value whole = std::move(list);
        for (auto& [name, value] : named) {
            const auto index = toUint(name);
            if (index >= whole.toList().size()) spend((index - whole.toList().size()) * sizeof(Value));
            whole.set(index, std::move(value));
        }
        return whole;
    }

    Value object(unsigned header, int depth)
    {
        const auto description = describe(header);
        Value::Map members;
        for (const auto& name : description.members) {
            spend(sizeof(Value::Map::value_type) + name.size());
            members.emplace_back(name, read(depth + 1));
        }
        if (description.dynamic) std::ranges::move(namedMembers(depth), std::back_inserter(members));
        return members;
    }

    Class describe(unsigned header)
    {
        if (!(header & 1)) {
            if (header >> 1 >= _classes.size()) throw DataError("refers to a class that is not there");
            return _classes[header >> 1];
        }
        if (header & 2) throw DataError("holds an object with a format of its own");
        text(); // the class's name
        Class made{(header & 4) != 0, {}};
        const auto count = claimed(header >> 3, 1);
        for (unsigned i = 0; i < count; ++i) made.members.push_back(text());
        return _classes.emplace_back(std::move(made));
    }

    Value vector(unsigned char marker, unsigned count, int depth)
    {
        byte(); // whether it may grow
        if (marker == objectVectorMarker) {
            text(); // the entries' class
            return entries(count, depth);
        }
        Value::List list;
        claimed(count, marker == doubleVectorMarker ? 8 : 4);
        for (unsigned i = 0; i < count; ++i) {
            spend(sizeof(Value));
            if (marker == doubleVectorMarker)
                list.push_back(real());
            else if (marker == intVectorMarker)
                list.push_back(static_cast<std::int32_t>(bigEndian(4)));
            else
                list.push_back(bigEndian(4));
        }
        return list;
    }

    Value::List entries(unsigned count, int depth)
    {
        Value::List list;
        claimed(count, 1);
        for (unsigned i = 0; i < count; ++i) list.push_back(read(depth + 1));
        return list;
    }

    /// Names with their values, up to the empty name.
    Value::Map namedMembers(int depth)
    {
        Value::Map members;
        for (auto name = text(); !name.empty(); name = text()) members.emplace_back(name, read(depth + 1));
        return members;
    }

    Value known(unsigned index, int depth)
    {
        if (index >= _objects.size()) throw DataError("refers to an object that is not there");
        if (!_objects[index]) throw DataError("holds an object that contains itself");
        measure(*_objects[index], depth);
        return *_objects[index];
    }

    std::string text()
    {
        const auto header = packed();
        if (!(header & 1)) {
            if (header >> 1 >= _texts.size()) throw DataError("refers to a text that is not there");
            spend(_texts[header >> 1].size());
            return _texts[header >> 1];
        }
        std::string text(take(header >> 1));
        if (!text.empty()) _texts.push_back(text);
        return text;
    }

    double real() { return std::bit_cast<double>(bigEndian(8)); }

    std::uint64_t bigEndian(int size)
    {
        std::uint64_t number = 0;
        for (const char digit : take(size)) number = number << 8 | static_cast<unsigned char>(digit);
        return number;
    }

    std::uint32_t packed()
    {
        std::uint32_t number = 0;
        for (int i = 0; i < 3; ++i) {
            const auto next = byte();
            number = number << 7 | (next & 0x7F);
            if (next < 0x80) return number;
        }
        return number << 8 | byte();
    }

    unsigned char byte() { return static_cast<unsigned char>(take(1)[0]); }

    std::string_view take(std::size_t count)
    {
        claimed(count, 1);
        return std::exchange(_data, _data.substr(count)).substr(0, count);
    }

    /// Believes a length only when so much data is left.
    std::size_t claimed(std::size_t count, std::size_t size) const
    {
        if (count > _data.size() / size) throw DataError("ends too early");
        return count;
    }

    /// References and gaps let a few bytes claim a lot of memory, so all that is made is counted.
    void spend(std::size_t size)
    {
        if (size > _room) throw DataError("grows too large");
        _room -= size;
    }

    /// Counts a value that is about to be copied to a place this deep.
    void measure(const Value& value, int depth)
    {
        if (depth > deepest) throw DataError("nested too deeply");
        spend(sizeof(Value) + value.toBytes().size() + (value.isText() ? value.toText().size() : 0));
        for (const auto& entry : value.toList()) measure(entry, depth + 1);
        for (const auto& [name, member] : value.toMap()) {
            spend(name.size());
            measure(member, depth + 1);
        }
    }

    std::string_view _data;
    std::size_t _room;
    std::vector<std::string> _texts;
    std::vector<std::optional<Value>> _objects; // empty while it is being read
    std::vector<Class> _classes;
};
}

Bytes toAmf3(const Value& value)
{
    Writer writer;
    writer.write(value);
    return std::move(writer.written);
}

Value parseAmf3(std::string_view data, std::string_view source)
{
    try {
        Reader reader(data);
        auto value = reader.read();
        if (!reader.isAtEnd()) throw DataError("goes on behind its end");
        return value;
    }
    catch (const DataError& error) {
        throw DataError(source, error.what());
    }
}
