#pragma once

#include "display/Font.h"

/// The typefaces that texts ask for by name.
namespace fontBook {
/// Makes a font file known. It is read when a text first asks for it; a file that cannot be read is reported and
/// passed over. A family may have a heavy cut of its own; otherwise bold letters are thickened.
void add(const std::string& name, const std::string& path, bool bold = false);

/// Makes a typeface of pictures known under the name that its description gives, and returns that name.
std::string add(Ref<Texture> texture, const std::string& xml);

/// Forgets a typeface of pictures and frees its texture. Texts that still use it lose their letters.
void remove(const std::string& name);

/// Typefaces that lend letters which the asked one lacks, the first first.
void lenders(std::vector<std::string> names);

/// The typeface for a name, or for the first known one of several parted by commas, or else the first lender. Never
/// null: before any typeface is known it is one of blanks.
Ref<Font> find(const std::string& names, bool bold = false, bool italic = false);

/// The typeface that draws a letter: the given one, or a lender that has the letter.
Font* lender(Font* font, char32_t character);
}
