#pragma once

#include "base/Value.h"

/// Bytes as text: two lower-case digits for each.
std::string toHex(std::string_view bytes);

/// Reads digits of either case. Throws a DataError.
Bytes parseHex(std::string_view text);

std::string toBase64(std::string_view bytes);
Bytes parseBase64(std::string_view text);

/// A text as it may stand in an address or a form: everything but letters, digits and -_.~ as %XX.
std::string toUrlPart(std::string_view text);

/// Reads a part of an address or a form, where + stands for a blank.
std::string parseUrlPart(std::string_view text);
