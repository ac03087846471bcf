#pragma once

#include <string>
#include <string_view>

/// Numbers and words as the game's screens show them.
namespace ArdentideUtil {

/// Puts thousands separators into every number of a text: 12345 coins becomes 12,345 coins.
std::string addCommaOnText(std::string_view text);
}
