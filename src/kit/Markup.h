#pragma once

#include <string>
#include <string_view>

/// Texts of widgets may hold a little markup: <br/> breaks the line, &lt; and the like stand for signs. Other tags are
/// passed over, and so is a tag that is cut off.
namespace markup {
std::string toPlain(std::string_view text);

/// Makes a foreign text safe to be shown where markup is read.
std::string fromPlain(std::string_view text);
}
