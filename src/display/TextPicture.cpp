#include "display/TextPicture.h"

#include "display/GlyphAtlas.h"

namespace {
// Counters, typed texts and what grows would only fill the atlas with words that are seen once.
constexpr int framesOfRest = 30;
}

void TextPicture::set(const TextLayout& layout, HAlign align, Point position, double width)
{
    _size = layout.size();
    _letters.clear();
    _scale.reset();
    double baseline = position.y + layout.ascent();
    for (const auto& line : layout.lines()) {
        const double start = position.x + layout.lineStart(line, align, width);
        bool blankBefore = true;
        for (std::size_t i = line.begin; i < line.end; ++i) {
            const auto& letter = layout.letters()[i];
            const bool blank = letter.character <= ' ';
            if (!blank) _letters.push_back({letter.character, letter.font, {start + letter.x, baseline}, blankBefore});
            blankBefore = blank;
        }
        baseline += layout.lineHeight();
    }
}

void TextPicture::drawGlyphs(double scale)
{
    _glyphs.clear();
    _words.clear();
    _frames = 0;
    for (const auto& letter : _letters) {
        if (letter.beginsWord) _words.push_back(_glyphs.size());
        const double x = letter.pen.x * scale, left = std::floor(x + 0.125);
        Glyph glyph = letter.font->glyph(letter.character, _size * scale, std::max(0.0, x + 0.125 - left));
        if (!glyph.texture) continue;
        glyph.place.x += left;
        glyph.place.y += std::round(letter.pen.y * scale);
        _glyphs.push_back(std::move(glyph));
    }
}

void TextPicture::joinLetters()
{
    std::vector<Glyph> joined;
    for (std::size_t i = 0; i < _words.size(); ++i) {
        const std::size_t end = i + 1 < _words.size() ? _words[i + 1] : _glyphs.size();
        const auto letters = std::span(_glyphs).subspan(_words[i], end - _words[i]);
        if (const auto word = letters.size() > 1 ? GlyphAtlas::shared().join(letters) : std::nullopt)
            joined.push_back(*word);
        else
            joined.insert(joined.end(), letters.begin(), letters.end());
    }
    _glyphs = std::move(joined);
}

void TextPicture::draw(Renderer& renderer, std::uint32_t rgb)
{
    const Matrix& toStage = renderer.toStage();
    if (_scale.follow(toStage))
        drawGlyphs(_scale);
    else if (++_frames == framesOfRest)
        joinLetters();

    // An upright text stands on whole pixels, or its letters would blur.
    Point shift;
    const bool upright = toStage.b == 0 && toStage.c == 0 && toStage.a == toStage.d && toStage.a == _scale;
    if (upright) shift = {std::round(toStage.tx) - toStage.tx, std::round(toStage.ty) - toStage.ty};

    const std::uint32_t tint = 0xFF000000 | rgb;
    for (const auto& [texture, part, place] : _glyphs)
        renderer.rectangle(
            texture,
            {(place.x + shift.x) / _scale, (place.y + shift.y) / _scale, place.width / _scale, place.height / _scale},
            tint, part);
}
