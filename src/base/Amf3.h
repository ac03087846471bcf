#pragma once

#include "base/Value.h"

/// Writes one value in the AMF 3 format. A list that holds nothing but records travels as a vector of
/// objects.
Bytes toAmf3(const Value& value);

/// Reads an AMF 3 value, which may come from anybody. Throws a DataError, also when anything follows it.
///
/// Dates read as milliseconds since 1970, class names are ignored, missing entries of an array read as none.
Value parseAmf3(std::string_view data, std::string_view source = {});
