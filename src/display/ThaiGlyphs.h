#pragma once

#include <string_view>

/// The letter with which a font should draw one place of a text.
///
/// The game's own texts come with their Thai marks placed, but for those on consonants with a high right stroke, which
/// they would hide. What players type has none placed: a tone mark would hover above a consonant that has no vowel on
/// it, and a lower vowel would run into a tail.
char32_t thaiGlyph(std::u32string_view text, std::size_t place);
