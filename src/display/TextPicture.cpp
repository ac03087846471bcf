#include "display/TextPicture.h"

void TextPicture::set(const TextLayout& layout, HAlign align, Point position, double width)
{
    _size = layout.size();
    _letters.clear();
    _scale.reset();
    double baseline = position.y + layout.ascent();
    for (const auto& line : layout.lines()) {
        const double start = position.x + layout.lineStart(line, align, width);
        for (std::size_t i = line.begin; i < line.end; ++i) {
            const auto& letter = layout.letters()[i];
            if (letter.character > ' ')
                _letters.push_back({letter.character, letter.font, {start + letter.x, baseline}});
        }
        baseline += layout.lineHeight();
    }
}

void TextPicture::drawGlyphs(double scale)
{
    _glyphs.clear();
    for (const auto& letter : _letters) {
        const double x = letter.pen.x * scale, left = std::floor(x + 0.125);
        Glyph glyph = letter.font->glyph(letter.character, _size * scale, std::max(0.0, x + 0.125 - left));
        if (!glyph.texture) continue;
        glyph.place.x += left;
        glyph.place.y += std::round(letter.pen.y * scale);
        _glyphs.push_back(std::move(glyph));
    }
}

void TextPicture::draw(Renderer& renderer, std::uint32_t rgb)
{
    const Matrix& toStage = renderer.toStage();
    if (_scale.follow(toStage)) drawGlyphs(_scale);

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
