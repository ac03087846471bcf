#pragma once

#include "display/Font.h"

#include <map>

/// A typeface whose letters are pictures in a texture, described by an XML text.
class BitmapFont final : public Font {
public:
    /// Throws a std::runtime_error that says what is wrong with the description.
    BitmapFont(Ref<Texture> texture, const std::string& xml);

    /// The name that the description gives to the face.
    const std::string& name() const { return _name; }
    const Ref<Texture>& texture() const { return _texture; }

    bool has(char32_t character) const override { return _letters.contains(character); }
    double advance(char32_t character) override;
    double kerning(char32_t left, char32_t right) override;
    Glyph glyph(char32_t character, double pixels, double fraction) override;

private:
    struct Letter {
        Rect part;
        Rect place;
        double advance;
    };

    std::string _name;
    Ref<Texture> _texture;
    std::map<char32_t, Letter> _letters;
    std::map<std::pair<char32_t, char32_t>, double> _kernings;
};
