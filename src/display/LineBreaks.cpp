#include "display/LineBreaks.h"

#include <thai/thbrk.h>

#include <string>

namespace lineBreaks {
namespace {
constexpr char32_t thaiOffset = 0xD60; // from the Thai letters of Unicode to those of the Thai 8-bit set

bool isThai(char32_t c)
{
    return (c >= 0xE01 && c <= 0xE5B) || (c >= 0xF700 && c <= 0xF71A);
}

/// The letter itself, for one that stands in the font a second time with its marks moved or its tail cut.
char32_t plainThai(char32_t c)
{
    static constexpr char32_t plain[] = {0xE10, 0xE34, 0xE35, 0xE36, 0xE37, 0xE48, 0xE49, 0xE4A, 0xE4B,
                                         0xE4C, 0xE48, 0xE49, 0xE4A, 0xE4B, 0xE4C, 0xE0D, 0xE31, 0xE4D,
                                         0xE47, 0xE48, 0xE49, 0xE4A, 0xE4B, 0xE4C, 0xE38, 0xE39, 0xE3A};
    return c >= 0xF700 && c <= 0xF71A ? plain[c - 0xF700] : c;
}

bool followsItsConsonant(char32_t c)
{
    return (c >= 0xE30 && c <= 0xE3A) || c == 0xE45 || (c >= 0xE46 && c <= 0xE4E) || c == 0xE2F;
}

bool precedesItsConsonant(char32_t c)
{
    return c >= 0xE40 && c <= 0xE44;
}

void findThai(std::u32string_view text, std::size_t begin, std::size_t end, std::vector<bool>& starts)
{
    static ThBrk* const words = th_brk_new(nullptr);
    if (!words) return;
    std::basic_string<thchar_t> run;
    std::vector<std::size_t> origin;
    for (std::size_t i = begin; i < end; ++i) {
        char32_t c = plainThai(text[i]);
        if (c == 0xE4D && i + 1 < end && text[i + 1] == 0xE32) c = 0xE33, ++i; // the vowel am, written in two parts
        run += thchar_t(c - thaiOffset);
        origin.push_back(c == 0xE33 && text[i] == 0xE32 ? i - 1 : i);
    }
    std::vector<int> found(run.size() + 1);
    const int count = th_brk_find_breaks(words, run.c_str(), found.data(), found.size());
    for (int i = 0; i < count; ++i) {
        const std::size_t place = std::size_t(found[i]) < origin.size() ? origin[found[i]] : end;
        if (place > begin && place < end && mayPart(text[place - 1], text[place])) starts[place] = true;
    }
}
}

bool mayPart(char32_t left, char32_t right)
{
    return !followsItsConsonant(plainThai(right)) && !precedesItsConsonant(left);
}

std::vector<bool> find(std::u32string_view text)
{
    std::vector<bool> starts(text.size());
    for (std::size_t i = 1; i < text.size(); ++i) starts[i] = text[i - 1] == ' ' && text[i] != ' ';
    for (std::size_t i = 0; i < text.size();) {
        std::size_t end = i;
        while (end < text.size() && isThai(text[end])) ++end;
        if (end > i) findThai(text, i, end, starts);
        i = end + 1;
    }
    return starts;
}
}
