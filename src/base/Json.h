#pragma once

#include "base/Value.h"

/// Writes a value as compact JSON; members keep their order, whole numbers have no fraction, bytes become
/// Base64.
std::string toJson(const Value& value);

/// Reads JSON text. Throws a DataError that names the source.
Value parseJson(std::string_view text, std::string_view source = {});
