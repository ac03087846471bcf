#pragma once

#include "display/Font.h"

#include <unordered_map>

/// A typeface from a font file. Letters are taken one by one from the character map: the game's Thai texts have
/// their marks placed already, and shaping would move them twice.
class OutlineFont final : public Font {
public:
    /// Bold thickens the letters, for a file that has no heavy cut; italic slants them. Throws a std::runtime_error
    /// when the file is no font.
    explicit OutlineFont(const std::string& path, bool bold = false, bool italic = false);
    ~OutlineFont() override;

    bool has(char32_t character) const override;
    double advance(char32_t character) override;
    double kerning(char32_t left, char32_t right) override;
    Glyph glyph(char32_t character, double pixels, double fraction) override;

private:
    struct Face;
    Glyph draw(char32_t character, int quarterPixels, int quarterFraction);

    std::unique_ptr<Face> _face;
    bool _bold, _italic;
    std::unordered_map<char32_t, double> _advances;
    std::unordered_map<std::uint64_t, double> _kernings;
    std::unordered_map<std::uint64_t, Glyph> _glyphs;
    unsigned _generation = 0; ///< of the atlas that holds the glyphs
};
