#pragma once

#include <string>
#include <string_view>

/// Chooses the glyphs of Thai texts.
///
/// Thai stacks vowels and tone marks above and below its consonants. Fonts carry variants of them at code points of
/// their own: marks lowered onto a bare consonant or moved beside a tall one, consonants without their tails. fix()
/// puts these into a text, which can then be drawn letter by letter. The style of the last fix() stays in force for the
/// other functions.
namespace ThaiUtil {
inline constexpr auto INPUT_DS_FAMILY = "ds";
inline constexpr auto INPUT_PSL_AD_FAMILY = "psl_ad";
inline constexpr auto INPUT_PSL_SP_FAMILY = "psl_sp"; ///< variants from U+F700 on, as the game's Thai font has them
inline constexpr auto OUTPUT_MULTIBYTE = "multibyte";
inline constexpr auto OUTPUT_MULTIBYTE_CS = "multibyte_cs"; ///< Thai letters from U+F0A1 on
inline constexpr auto OUTPUT_ASCII_PS7 = "ascii_ps7";       ///< Thai letters from U+00A1 on

struct Style {
    std::string fontFamily = INPUT_PSL_SP_FAMILY;
    bool isFixFloat = true;      ///< lowers marks that have no vowel below them
    bool isFixTail = false;      ///< moves marks and vowels left beside a tall consonant
    bool isFixAum = true;        ///< parts the vowel am after a tall consonant
    bool isFixLowTail = true;    ///< drops lower vowels under a consonant that reaches down
    bool isFixYoying = false;    ///< writes every yo ying as U+F0AD
    bool isFixYoyingTail = true; ///< takes the tails of yo ying and tho than away above a lower vowel
    bool isFixLineFeed = false;  ///< turns carriage returns into line feeds
    std::string outputType = OUTPUT_MULTIBYTE;
};

/// Thai letters may also come as bytes of the Thai 8-bit set, taken for characters.
std::string fix(std::string_view text, const Style& style = {});

void setThaiStyle(const Style& style = {});

/// The fixing steps alone, in the style in force.
std::string applyThaiStyle(std::string_view text);

/// Back to the standard characters.
std::string removeThaiStyle(std::string_view text);
std::string removeThaiStyle(std::string_view text, const Style& style);

/// Between the Thai 8-bit set, taken for characters, and the standard characters.
std::string asciiToUnicode(std::string_view text);
std::string unicodeToAscii(std::string_view text);

/// All characters that a font needs for the glyphs in force.
std::string getEmbedString();
}
