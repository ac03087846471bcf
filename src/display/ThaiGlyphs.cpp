#include "display/ThaiGlyphs.h"

namespace {
constexpr bool within(char32_t c, char32_t first, char32_t last)
{
    return c >= first && c <= last;
}

/// Vowels and marks above a consonant, in all their places.
constexpr bool standsAbove(char32_t c)
{
    return c == 0xE31 || within(c, 0xE34, 0xE37) || within(c, 0xE47, 0xE4E) || within(c, 0xF701, 0xF70E) ||
           within(c, 0xF710, 0xF717);
}

constexpr bool standsBelow(char32_t c)
{
    return within(c, 0xE38, 0xE3A);
}
}

char32_t thaiGlyph(std::u32string_view text, std::size_t place)
{
    const char32_t c = text[place];
    if (!within(c, 0xE0D, 0xE4C)) return c;
    const char32_t before = place > 0 ? text[place - 1] : 0;
    const char32_t after = place + 1 < text.size() ? text[place + 1] : 0;

    const bool beforeAum = after == 0xE33 || after == 0xF711; // this vowel has a ring above the consonant
    if (within(c, 0xE48, 0xE4C) && !standsAbove(before) && !beforeAum) return c - 0xE48 + 0xF70A;
    if (standsBelow(c) && (before == 0xE0E || before == 0xE0F || before == 0xE24 || before == 0xE26))
        return c - 0xE38 + 0xF718;
    if (c == 0xE0D && standsBelow(after)) return 0xF70F;
    if (c == 0xE10 && standsBelow(after)) return 0xF700;
    return c;
}
