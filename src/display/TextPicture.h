#pragma once

#include "display/DrawnScale.h"
#include "display/Renderer.h"
#include "display/TextLayout.h"

/// Draws a text that has been set in lines: letter by letter from the glyph atlas, or word by word once it has stayed
/// as it is for a while.
class TextPicture {
public:
    /// Shows a text whose first line begins at a point and whose lines are aligned within a width.
    void set(const TextLayout& layout, HAlign align, Point position, double width);

    void draw(Renderer& renderer, std::uint32_t rgb);

private:
    struct Letter {
        char32_t character;
        Ref<Font> font;
        Point pen;
        bool beginsWord;
    };

    void drawGlyphs(double scale);
    void joinLetters();

    std::vector<Letter> _letters;
    std::vector<Glyph> _glyphs; ///< placed in pixels
    double _size = 0;
    DrawnScale _scale;
    std::vector<std::size_t> _words; ///< where each begins among the glyphs, until they are joined
    int _frames = 0;                 ///< since the glyphs were drawn
};
