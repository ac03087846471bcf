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

/// Whether the consonant below or above a mark has a high right stroke. It tells the letter from another, so marks
/// stand to its left.
bool isOnTallConsonant(std::u32string_view text, std::size_t place)
{
    while (place > 0 && (standsAbove(text[place]) || standsBelow(text[place]))) --place;
    return text[place] == 0xE1B || text[place] == 0xE1D || text[place] == 0xE1F || text[place] == 0xE2C;
}

char32_t toneGlyph(char32_t tone, bool isRaised, bool isLeft)
{
    if (isRaised) return tone + (isLeft ? 0xF713 : 0xE48);
    return tone + (isLeft ? 0xF705 : 0xF70A);
}
}

char32_t thaiGlyph(std::u32string_view text, std::size_t place)
{
    const char32_t c = text[place];
    const char32_t before = place > 0 ? text[place - 1] : 0;
    const char32_t after = place + 1 < text.size() ? text[place + 1] : 0;

    if (standsAbove(c)) {
        const bool isLeft = isOnTallConsonant(text, place);
        const bool isRaised = standsAbove(before) || after == 0xE33 || after == 0xF711; // that vowel begins with a ring
        if (within(c, 0xE48, 0xE4C)) return toneGlyph(c - 0xE48, isRaised, isLeft);
        if (within(c, 0xF70A, 0xF70E)) return toneGlyph(c - 0xF70A, isRaised, isLeft);
        if (!isLeft) return c;
        if (within(c, 0xE34, 0xE37)) return c - 0xE34 + 0xF701;
        return c == 0xE31 ? 0xF710 : c == 0xE47 ? 0xF712 : c;
    }
    if (standsBelow(c) && (before == 0xE0E || before == 0xE0F || before == 0xE24 || before == 0xE26))
        return c - 0xE38 + 0xF718;
    if (c == 0xE0D && standsBelow(after)) return 0xF70F;
    if (c == 0xE10 && standsBelow(after)) return 0xF700;
    return c;
}
