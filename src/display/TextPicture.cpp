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
            if (letter.character > ' ') _letters.push_back({letter.character, letter.font, {start + letter.x, baseline}});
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
    for (const Glyph& glyph : _glyphs) {
        const auto x0 = float((glyph.place.x + shift.x) / _scale), x1 = float((glyph.place.right() + shift.x) / _scale);
        const auto y0 = float((glyph.place.y + shift.y) / _scale), y1 = float((glyph.place.bottom() + shift.y) / _scale);
        const auto u0 = float(glyph.part.x), u1 = float(glyph.part.right());
        const auto v0 = float(glyph.part.y), v1 = float(glyph.part.bottom());
        renderer.quad(glyph.texture, {{{x0, y0, u0, v0, tint}, {x1, y0, u1, v0, tint}, {x1, y1, u1, v1, tint}, {x0, y1, u0, v1, tint}}});
    }
}
