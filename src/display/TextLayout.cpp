#include "display/TextLayout.h"

#include "display/FontBook.h"
#include "display/LineBreaks.h"
#include "display/ThaiGlyphs.h"

#include <cmath>

TextLayout::TextLayout(std::u32string_view text, const TextStyle& style, double width) :
    _size(style.size), _leading(style.leading)
{
    const auto font = fontBook::find(style.font, style.bold, style.italic);
    _ascent = font->ascent() * _size;
    _descent = font->descent() * _size;

    // Places within one endless line; breaking it moves the letters of each line to its beginning.
    double x = 0;
    _letters.reserve(text.size());
    for (std::size_t i = 0; i < text.size(); ++i) {
        char32_t character = text[i];
        const bool blank = character < ' ';
        const Ref<Font> drawing = blank ? font.get() : fontBook::lender(font, character);
        if (const char32_t placed = thaiGlyph(text, i); placed != character && drawing->has(placed)) character = placed;
        Letter letter{character, drawing, x, 0};
        if (!blank) {
            if (!_letters.empty() && _letters.back().font.get() == letter.font.get())
                letter.x += letter.font->kerning(_letters.back().character, character) * _size;
            letter.width = letter.font->advance(character) * _size;
        }
        else if (character == '\t') {
            letter.width = 2 * _size;
        }
        x = letter.x + letter.width;
        _letters.push_back(std::move(letter));
    }

    const auto mayBegin = std::isfinite(width) ? lineBreaks::find(text) : std::vector<bool>(text.size());
    const double limit = width + 0.001;
    std::size_t begin = 0, lastWord = 0;
    for (std::size_t i = 0; i < _letters.size(); ++i) {
        if (text[i] == '\n') {
            addLine(begin, i);
            begin = i + 1;
            continue;
        }
        if (i > begin && mayBegin[i]) lastWord = i;
        const double right = _letters[i].x + _letters[i].width - _letters[begin].x;
        if (text[i] == ' ' || right <= limit || i == begin) continue;
        std::size_t next = lastWord;
        if (next <= begin) {
            next = i;
            while (next > begin && !lineBreaks::mayPart(text[next - 1], text[next])) --next;
            if (next == begin) continue; // not even one letter fits
            _cutsWords = true;
        }
        addLine(begin, next);
        begin = next;
        i = next - 1;
    }
    addLine(begin, _letters.size());
}

void TextLayout::addLine(std::size_t begin, std::size_t end)
{
    double width = 0;
    const double start = begin < end ? _letters[begin].x : 0;
    for (std::size_t i = begin; i < end; ++i) {
        _letters[i].x -= start;
        if (_letters[i].character != ' ') width = _letters[i].x + _letters[i].width;
    }
    _lines.push_back({begin, end, width});
}

double TextLayout::width() const
{
    double widest = 0;
    for (const Line& line : _lines) widest = std::max(widest, line.width);
    return widest;
}

double TextLayout::lineStart(const Line& line, HAlign align, double width) const
{
    if (align == HAlign::left) return 0;
    return (width - line.width) * (align == HAlign::center ? 0.5 : 1);
}

std::size_t TextLayout::lineOf(std::size_t place) const
{
    std::size_t line = _lines.size() - 1;
    while (line > 0 && _lines[line].begin > place) --line;
    return line;
}

double TextLayout::cursorX(std::size_t place) const
{
    const Line& line = _lines[lineOf(place)];
    if (place < line.end) return _letters[place].x;
    return line.begin == line.end ? 0 : _letters[line.end - 1].x + _letters[line.end - 1].width;
}

std::size_t TextLayout::placeAt(const Line& line, double x) const
{
    std::size_t place = line.begin;
    while (place < line.end && _letters[place].x + _letters[place].width / 2 < x) ++place;
    while (place > line.begin && place < line.end &&
           !lineBreaks::mayPart(_letters[place - 1].character, _letters[place].character))
        --place;
    return place;
}
