#include "model/LevelFlags.h"

#include <algorithm>
#include <charconv>

namespace {
constexpr std::size_t digits = 8; // of a word

std::uint32_t readWord(std::string_view text)
{
    std::uint32_t word = 0;
    const auto* const end = text.data() + text.size();
    if (std::from_chars(text.data(), end, word, 16).ptr != end) return 0;
    return word << 4 * (digits - text.size()); // the last one may be short
}

// The first level is the highest bit.
std::uint32_t mask(std::uint32_t levelID)
{
    return 0x80000000u >> (levelID - 1) % 32;
}
}

LevelFlags::LevelFlags(std::string_view text)
{
    std::string packed;
    std::ranges::remove_copy_if(text, std::back_inserter(packed), [](unsigned char c) { return std::isspace(c); });
    for (std::size_t i = 0; i < packed.size(); i += digits)
        _words.push_back(readWord(std::string_view(packed).substr(i, digits)));
}

bool LevelFlags::cleared(std::uint32_t levelID) const
{
    const std::size_t word = (levelID - 1) / 32;
    return word < _words.size() && _words[word] & mask(levelID);
}

void LevelFlags::set(std::uint32_t levelID, bool cleared)
{
    const std::size_t word = (levelID - 1) / 32;
    if (word >= _words.size()) return;
    if (cleared)
        _words[word] |= mask(levelID);
    else
        _words[word] &= ~mask(levelID);
}

std::string LevelFlags::text() const
{
    std::string text;
    for (const auto word : _words)
        for (int shift = 28; shift >= 0; shift -= 4) text += "0123456789abcdef"[word >> shift & 15];
    return text;
}
