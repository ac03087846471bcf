#pragma once

#include <string_view>
#include <vector>

/// Where a text may be parted.
namespace lineBreaks {
/// Whether a cursor may stand between two letters and, if a word is too long for a line, the line may end there. Thai
/// marks never leave their consonant, nor do the vowels that are written before or after it.
bool mayPart(char32_t left, char32_t right);

/// For each letter, whether a line may begin with it: after blanks, and between Thai words, which have no blanks.
std::vector<bool> find(std::u32string_view text);
}
