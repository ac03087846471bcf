#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// Numbers and words as the game's screens show them.
namespace ArdentideUtil {

/// Puts thousands separators into every number of a text: 12345 coins becomes 12,345 coins.
std::string addCommaOnText(std::string_view text);
std::string removeCommaOnText(std::string_view text);

/// Cuts a text that is longer than so many characters and puts "..." in the place of the rest.
std::string limitText(std::string_view text, std::size_t limit);

/// Compares versions part by part: 2.0 is newer than 1.18, and that is newer than 1.2.
bool isNewerVersion(std::string_view version, std::string_view than);

/// The colour of texts about an element; black for a word that is none.
std::uint32_t getColorByElement(std::string_view element);
}
