#pragma once

#include "display/Font.h"

#include <string>
#include <string_view>
#include <vector>

enum class HAlign { left, center, right };
enum class VAlign { top, center, bottom };

struct TextStyle {
    std::string font;
    double size = 12;
    bool bold = false;
    bool italic = false;
    double leading = 0; ///< extra room between lines
};

/// A text set in lines. The same on every screen: only the drawing knows pixels.
class TextLayout {
public:
    struct Letter {
        char32_t character;
        Ref<Font> font;
        double x; ///< from the beginning of its line
        double width;
    };
    struct Line {
        std::size_t begin, end; ///< letters; a line feed belongs to no line
        double width;           ///< without the blanks at its end
    };

    TextLayout() = default;

    /// Breaks lines at line feeds and, unless the width is endless, where they would become wider than it.
    TextLayout(std::u32string_view text, const TextStyle& style, double width);

    const std::vector<Letter>& letters() const { return _letters; } ///< one for each character
    const std::vector<Line>& lines() const { return _lines; }       ///< at least one

    double size() const { return _size; }
    double ascent() const { return _ascent; }
    double descent() const { return _descent; }
    double lineHeight() const { return _ascent + _descent + _leading; } ///< from one baseline to the next
    double width() const;
    double height() const { return lineHeight() * double(_lines.size()) - _leading; }

    /// True when a single word was too long for a line and had to be cut.
    bool cutsWords() const { return _cutsWords; }

    /// Where a line begins when its text is aligned within a width.
    double lineStart(const Line& line, HAlign align, double width) const;

    /// The line in which a cursor before a letter stands, and how far from the line's beginning.
    std::size_t lineOf(std::size_t place) const;
    double cursorX(std::size_t place) const;

    /// The place in a line that is nearest to a distance from its beginning.
    std::size_t placeAt(const Line& line, double x) const;

private:
    void addLine(std::size_t begin, std::size_t end);

    std::vector<Letter> _letters;
    std::vector<Line> _lines;
    double _size = 0, _ascent = 0, _descent = 0, _leading = 0;
    bool _cutsWords = false;
};
