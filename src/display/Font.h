#pragma once

#include "display/Texture.h"

/// The picture of a letter, ready to be drawn.
struct Glyph {
    Ref<Texture> texture; ///< null for a blank
    Rect part;            ///< within the texture, 0 to 1
    Rect place;           ///< in pixels, measured from the pen on the baseline
};

/// A typeface. All measures are for letters of size 1; they grow with the size and are the same on every screen.
class Font : public Object {
public:
    /// Reach of a line above and below its baseline.
    double ascent() const { return _ascent; }
    double descent() const { return _descent; }

    virtual bool has(char32_t character) const = 0;

    /// The way from a letter to the next.
    virtual double advance(char32_t character) = 0;

    /// What two neighbours move closer (negative) or apart.
    virtual double kerning(char32_t left, char32_t right) = 0;

    /// The picture at a size in pixels. The fraction of a pixel at which the pen stands keeps small letters sharp.
    virtual Glyph glyph(char32_t character, double pixels, double fraction) = 0;

protected:
    double _ascent = 0.8;
    double _descent = 0.2;
};
