#include "model/ThaiUtil.h"

#include "base/Text.h"

namespace ThaiUtil {
namespace {
using Text = std::u32string;

constexpr char32_t offset = 0xD60; // from the Thai 8-bit set to the standard characters
constexpr char32_t saraAum = 0xE33, yoying = 0xE0D, yoyingPs7 = 0xF0AD, thothan = 0xE10;

const Text tones = U"\u0E48\u0E49\u0E4A\u0E4B\u0E4C\u0E4D\u0E47";
const Text vowels = U"\u0E34\u0E35\u0E36\u0E37\u0E31";
const Text bottomVowels = U"\u0E38\u0E39\u0E3A";
const Text longTails = U"\u0E1B\u0E1D\u0E1F";
const Text lowTails = U"\uF0AD\u0E0D\u0E0E\u0E0F\u0E10\u0E24\u0E26";

/// Where a font keeps its variants; each list runs like the one of the plain characters.
struct Glyphs {
    Text highTones, lowTones, lowerLeftTones, lowerLeftVowels, lowBottomVowels, aum;
    char32_t yoyingNoTail, thothanNoTail;
};

const Glyphs pslSp{U"\uF713\uF714\uF715\uF716\uF717\u0E4D\u0E47",
                   U"\uF70A\uF70B\uF70C\uF70D\uF70E\u0E4D\u0E47",
                   U"\uF705\uF706\uF707\uF708\uF709\uF711\uF712",
                   U"\uF701\uF702\uF703\uF704\uF710",
                   U"\uF718\uF719\uF71A",
                   U"\uF711\u0E32",
                   0xF70F,
                   0xF700};
const Glyphs pslAd{U"\x9B\x9C\x9D\x9E\x9F\u0E4D\u0E47",
                   U"\x8B\x8C\x8D\x8E\x8F\u0E4D\u0E47",
                   U"\x86\x87\x88\x89\x8A\x99\x9A",
                   U"\x81\x82\x83\x84\x98",
                   U"\uF0FC\uF0FD\uF0FE",
                   U"\x99\u0E32",
                   0xF090,
                   0xF080};
const Glyphs ds{U"\u203A\u0153\x9D\x9D\uF717\u2122\u0161",
                U"\u2039\u0152\x8D\x8E\x8F\u0E4D\u0E47",
                U"\u2020\u2021\u02C6\u2030\u0160\u2122\u0161",
                U"\u00D4\u00D5\u00D6\u00D7\u02DC",
                U"\u00FC\u00FD\u00FE",
                U"\u2122\u00D2",
                0x90,
                0x80};

struct State {
    Style style;
    Glyphs glyphs = pslSp;
    Text escaped; // characters that the form from U+00A1 on never moves
} state;

bool isIn(const Text& list, char32_t c)
{
    return c != 0 && list.find(c) != Text::npos;
}

bool isBreak(char32_t c)
{
    return c == '\n' || c == '\r';
}

template <class F>
Text mapped(Text text, F change)
{
    for (char32_t& c : text)
        if (!isBreak(c)) c = change(c);
    return text;
}

Text up(const Text& text)
{
    return mapped(text, [](char32_t c) { return c >= 0x80 && c <= 0xDFF ? c + offset : c; });
}

void setFontFamily(const std::string& name)
{
    state.style.fontFamily = name;
    if (name == INPUT_PSL_SP_FAMILY) state.glyphs = pslSp;
    if (name == INPUT_PSL_AD_FAMILY) state.glyphs = pslAd;
    if (name == INPUT_DS_FAMILY) {
        state.glyphs = ds;
        state.escaped = U"\u2039\u0152\x8D\x8E\x8F" + ds.lowerLeftTones + ds.highTones + U"\u00D2";
    }
}

/// The character at a place, or 0 outside the text.
char32_t at(const Text& text, std::size_t place)
{
    return place < text.size() ? text[place] : 0;
}

Text fixYoYing(Text text)
{
    const auto& style = state.style;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const bool loseTail = style.isFixYoyingTail && isIn(bottomVowels, at(text, i + 1));
        if (text[i] == yoying && (loseTail || style.isFixYoying))
            text[i] = loseTail ? state.glyphs.yoyingNoTail : yoyingPs7;
        if (text[i] == thothan && loseTail) text[i] = state.glyphs.thothanNoTail;
    }
    return text;
}

char32_t fixTone(const Text& text, std::size_t i)
{
    const Glyphs& glyphs = state.glyphs;
    const bool tail = state.style.isFixTail;
    const std::size_t k = tones.find(text[i]);
    const char32_t before = at(text, i - 1), twoBefore = i < 2 ? 0 : text[i - 2], after = at(text, i + 1);
    if (tail && isIn(longTails, twoBefore) && (isIn(vowels, before) || isIn(glyphs.lowerLeftVowels, before)))
        return glyphs.highTones[k];
    if (tail && isIn(longTails, twoBefore) && isIn(bottomVowels, before)) return glyphs.lowerLeftTones[k];
    if (tail && isIn(longTails, before) && after == saraAum) return glyphs.highTones[k];
    if (isIn(tones, before) || after == saraAum || isIn(vowels, before)) return text[i];
    return tail && isIn(longTails, before) ? glyphs.lowerLeftTones[k] : glyphs.lowTones[k];
}

Text fixFloat(const Text& text)
{
    const auto& style = state.style;
    const Glyphs& glyphs = state.glyphs;
    Text fixed;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char32_t c = text[i], before = at(text, i - 1), twoBefore = i < 2 ? 0 : text[i - 2];
        const bool afterTall = isIn(longTails, before) || (isIn(longTails, twoBefore) && isIn(tones, before));
        if (style.isFixTail && isIn(vowels, c) && isIn(longTails, before))
            fixed += glyphs.lowerLeftVowels[vowels.find(c)];
        else if (style.isFixFloat && isIn(tones, c))
            fixed += fixTone(text, i);
        else if (style.isFixLowTail && isIn(bottomVowels, c) && isIn(lowTails, before))
            fixed += glyphs.lowBottomVowels[bottomVowels.find(c)];
        else if (style.isFixAum && c == saraAum && afterTall)
            fixed += glyphs.aum;
        else
            fixed += c;
    }
    return fixed;
}

Text csChr(const Text& text)
{
    return mapped(text, [](char32_t c) -> char32_t {
        const char32_t value = c >= 0xE01 && c <= 0xEFFF ? c - offset : c;
        return value >= 0x7E && value <= 0xFF ? 0xF000 + value : value < 0x7E ? c : value;
    });
}

Text removeCSChr(const Text& text)
{
    return mapped(text, [](char32_t c) { return c > 0x80 && (c < 0xE01 || c > 0xEFFF) ? (c - 0xE2A0) & 0xFFFF : c; });
}

bool staysInPs7(char32_t c)
{
    return isIn(state.glyphs.lowBottomVowels, c) || isIn(state.escaped, c);
}

Text ps7Chr(const Text& text)
{
    return mapped(text, [](char32_t c) { return c > 0xE00 && !staysInPs7(c) ? c - offset : c; });
}

Text removePS7Chr(const Text& text)
{
    return mapped(text, [](char32_t c) { return c > 0xE00 - offset && !staysInPs7(c) ? c + offset : c; });
}

Text removeOutputForm(const Text& text, const std::string& outputType)
{
    if (outputType == OUTPUT_MULTIBYTE_CS) return removeCSChr(text);
    if (outputType == OUTPUT_ASCII_PS7) return removePS7Chr(text);
    return text;
}

char32_t plain(char32_t c)
{
    const Glyphs& glyphs = state.glyphs;
    for (const auto& [variants, originals] : {std::pair{&glyphs.lowBottomVowels, &bottomVowels},
                                              {&glyphs.lowerLeftVowels, &vowels},
                                              {&glyphs.lowerLeftTones, &tones},
                                              {&glyphs.lowTones, &tones},
                                              {&glyphs.highTones, &tones}})
        if (isIn(*variants, c)) return (*originals)[variants->find(c)];
    if (c == glyphs.thothanNoTail) return thothan;
    return c == yoyingPs7 || c == glyphs.yoyingNoTail ? yoying : c;
}
}

std::string fix(std::string_view text, const Style& style)
{
    setThaiStyle(style);
    setFontFamily(style.fontFamily);
    return applyThaiStyle(asciiToUnicode(text));
}

void setThaiStyle(const Style& style)
{
    state.style = style;
}

std::string applyThaiStyle(std::string_view text)
{
    Text fixed = fixFloat(fixYoYing(toCharacters(text)));
    if (state.style.outputType == OUTPUT_MULTIBYTE_CS) fixed = csChr(fixed);
    if (state.style.outputType == OUTPUT_ASCII_PS7) fixed = ps7Chr(fixed);
    if (state.style.isFixLineFeed)
        for (char32_t& c : fixed)
            if (c == '\r') c = '\n';
    return toUtf8(fixed);
}

std::string removeThaiStyle(std::string_view text)
{
    return removeThaiStyle(text, Style(state.style));
}

std::string removeThaiStyle(std::string_view text, const Style& style)
{
    setFontFamily(style.fontFamily.empty() ? INPUT_PSL_SP_FAMILY : style.fontFamily);
    Text fixed = toCharacters(text);
    const bool formFirst = state.style.fontFamily == INPUT_PSL_AD_FAMILY;
    if (formFirst) {
        fixed = removeOutputForm(fixed, style.outputType);
        if (style.outputType == OUTPUT_MULTIBYTE_CS) {
            Glyphs& glyphs = state.glyphs;
            for (Text* list : {&glyphs.highTones, &glyphs.lowTones, &glyphs.lowerLeftTones, &glyphs.lowerLeftVowels,
                               &glyphs.lowBottomVowels, &glyphs.aum})
                *list = up(*list);
        }
    }
    Text standard;
    for (std::size_t i = 0; i < fixed.size(); ++i) {
        const bool aum = fixed[i] == state.glyphs.aum[0] && at(fixed, i + 1) == state.glyphs.aum[1];
        standard += aum ? saraAum : plain(fixed[i]);
        i += aum;
    }
    return toUtf8(formFirst ? standard : removeOutputForm(standard, style.outputType));
}

std::string asciiToUnicode(std::string_view text)
{
    return toUtf8(up(toCharacters(text)));
}

std::string unicodeToAscii(std::string_view text)
{
    return toUtf8(mapped(toCharacters(text), [](char32_t c) { return c >= 0xE01 && c <= 0xEFFF ? c - offset : c; }));
}

std::string getEmbedString()
{
    Text all;
    for (char32_t c = 0x14; c <= 0xFE; ++c) all += c;
    const Glyphs& glyphs = state.glyphs;
    all += glyphs.highTones + glyphs.lowTones + glyphs.lowerLeftTones + glyphs.lowerLeftVowels + glyphs.lowBottomVowels;
    return toUtf8(all + glyphs.aum + glyphs.yoyingNoTail + glyphs.thothanNoTail);
}
}
