#include "base/TraceObject.h"

#include "base/Text.h"

std::string TraceObject::easyToRead(const Value& o, unsigned digDepth, unsigned currentPos, std::string_view type)
{
    if (currentPos >= digDepth) return "...";
    if (o.isNone()) return "null";
    if (o.isText()) return str('"', o.toText(), '"');
    if (o.isBytes()) return str("Bytes (", o.toBytes().size(), ")");

    std::string entries;
    const auto add = [&](std::string_view name, const Value& value) {
        entries += entries.empty() ? "\n" : ",\n";
        entries.append(currentPos + 1, '\t');
        entries += str(name, easyToRead(value, digDepth, currentPos + 1));
    };
    const auto closed = [&](std::string_view head, char end) {
        if (!entries.empty()) entries.append("\n").append(currentPos, '\t');
        return str(head, entries, end);
    };
    if (o.isList()) {
        for (const Value& entry : o.toList()) add("", entry);
        return closed("Array [", ']');
    }
    if (o.isMap()) {
        for (const auto& [name, value] : o.toMap()) add(str(name, " : "), value);
        return closed(str(type, " {"), '}');
    }
    return o.toText();
}
