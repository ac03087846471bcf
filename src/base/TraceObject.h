#pragma once

#include "base/Value.h"

/// Readable dumps of values for trace lines.
namespace TraceObject {
inline constexpr unsigned DIG_DEPTH = 4;

/// One member or entry to a line, indented by tabs; what lies deeper than the depth shows as "...". A record gives its
/// members as a map, and its type's name:
///
///     trace(TraceObject::easyToRead(Value::Map{{"level", level}, {"exp", exp}}, 2, 0, "UserCard"));
std::string easyToRead(const Value& o, unsigned digDepth = DIG_DEPTH, unsigned currentPos = 0,
                       std::string_view type = "Object");
}
