/*
 * Checks how ThaiUtil::fix turns standard Thai text into the glyph codes a font needs, and that
 * removeThaiStyle turns them back. The first test compares single clusters under various styles,
 * and the second sends one longer text there and back.
 */
#include "model/ThaiUtil.h"

#include <gtest/gtest.h>

namespace {
using Style = ThaiUtil::Style;

struct Case {
    std::string text, expected;
    // Left out, it means the default style, which the first rows use.
    Style style = {};
};

TEST(ThaiUtil, ChoosesTheGlyphOfEachMark)
{
    // Several rows repeat a text under another style to show what one option changes. The 8-bit
    // code of a character is its Unicode number less 0xD60: U+0E01 becomes 0xA1 and U+0E38 becomes
    // 0xD8. The symbol form adds 0xF000 to that, giving U+F0A1.
    const Case cases[] = {
        {"\u0E44\u0E21\u0E48", "\u0E44\u0E21\uF70A"}, // lowered onto a bare consonant
        {"\u0E17\u0E35\u0E48", "\u0E17\u0E35\u0E48"}, // stays above a vowel
        {"\u0E19\u0E49\u0E33", "\u0E19\u0E49\u0E33"}, // and before am
        {"\u0E1B\u0E33", "\u0E1B\uF711\u0E32"},       // am after a tall consonant
        {"\u0E1B\u0E48\u0E33", "\u0E1B\u0E48\uF711\u0E32"},
        {"\u0E1B\u0E48", "\u0E1B\uF70A"},
        {"\u0E01\u0E38\u0E48", "\u0E01\u0E38\uF70A"},
        {"\u0E0D\u0E38", "\uF70F\u0E38"}, // a consonant loses its tail
        {"\u0E10\u0E38", "\uF700\u0E38"},
        {"\u0E0E\u0E38", "\u0E0E\uF718"}, // or the vowel moves down
        {"\u0E24\u0E38", "\u0E24\uF718"},
        {"\u0E0D", "\u0E0D"},
        {"\u0E48\u0E01\u0E48\u0E48", "\uF70A\u0E01\uF70A\u0E48"}, // only the first of two is lowered
        {"\u0E01\u0E4C\u0E01\u0E4D", "\u0E01\uF70E\u0E01\u0E4D"},
        {"caf\u00E9", "caf\uF70B"}, // taken for a letter of the Thai 8-bit set
        {"Lv. 5\n\r", "Lv. 5\n\r"},
        {"\u0E1B\u0E48", "\u0E1B\uF705", {.isFixTail = true}},
        {"\u0E1B\u0E35\u0E48", "\u0E1B\uF702\uF713", {.isFixTail = true}},
        {"\u0E1B\u0E38\u0E48", "\u0E1B\u0E38\uF705", {.isFixTail = true}},
        {"\u0E1B\u0E48\u0E33", "\u0E1B\uF713\uF711\u0E32", {.isFixTail = true}},
        {"\u0E0D\u0E0D\u0E38", "\uF0AD\uF70F\u0E38", {.isFixYoying = true}},
        {"a\r\u0E01\u0E48", "a\n\uF0A1\uF70A", {.isFixLineFeed = true, .outputType = ThaiUtil::OUTPUT_MULTIBYTE_CS}},
        {"\u0E01\u0E38", "\u00A1\u00D8", {.outputType = ThaiUtil::OUTPUT_ASCII_PS7}},
        {"\u0E01\u0E48", "\u0E01\u008B", {.fontFamily = ThaiUtil::INPUT_PSL_AD_FAMILY}},
        {"\u0E0E\u0E38", "\u0E0E\u00FC", {.fontFamily = ThaiUtil::INPUT_DS_FAMILY}},
    };
    for (const auto& [text, expected, style] : cases) EXPECT_EQ(ThaiUtil::fix(text, style), expected) << text;
}

TEST(ThaiUtil, GivesTheStandardCharactersBack)
{
    const std::string text = "ไม่ ที่ น้ำ ป่ำ ปำ ปุ่ม หญู ฐุ ฎุ ก์ เปิ้ล";
    for (const std::string form : {ThaiUtil::OUTPUT_MULTIBYTE, ThaiUtil::OUTPUT_MULTIBYTE_CS})
        for (const bool tail : {false, true}) {
            // The font family is paired with the output form, since both decide which codes come
            // out. Designated initializers have to follow the order in which Style declares its
            // members.
            const Style style{.fontFamily = form == ThaiUtil::OUTPUT_MULTIBYTE ? "psl_sp" : "psl_ad",
                              .isFixTail = tail,
                              .isFixLowTail = false,
                              .isFixYoyingTail = false,
                              .outputType = form};
            const std::string fixed = ThaiUtil::fix(text, style);
            // Without this the round trip would also succeed if fix had changed nothing.
            EXPECT_NE(fixed, text);
            EXPECT_EQ(ThaiUtil::removeThaiStyle(fixed), text) << form << tail;
        }
    // The default style must be reversible too, including the vowel it moves down in ฎุ.
    EXPECT_EQ(ThaiUtil::removeThaiStyle(ThaiUtil::fix(text)), text);
    EXPECT_EQ(ThaiUtil::asciiToUnicode(ThaiUtil::unicodeToAscii("กไ\n")), "กไ\n");
}
}
