#include "display/GlyphAtlas.h"

GlyphAtlas& GlyphAtlas::shared()
{
    static auto* atlas = new GlyphAtlas;
    return *atlas;
}

GlyphAtlas::Place GlyphAtlas::add(const Bitmap& picture)
{
    const int width = picture.width() + 1, height = picture.height() + 1;
    if (width >= side || height >= side) return {Texture::fromBitmap(picture), {0, 0, 1, 1}};

    if (_x + width > side) {
        _x = 1;
        _y += _rowHeight;
        _rowHeight = 0;
    }
    if (!_page || _y + height > side) nextPage();
    _page->upload(picture, _x, _y);
    const Rect part{_x / double(side), _y / double(side), picture.width() / double(side),
                    picture.height() / double(side)};
    _x += width;
    _rowHeight = std::max(_rowHeight, height);
    return {_page, part};
}

void GlyphAtlas::nextPage()
{
    if (_pages == mostPages) {
        ++_generation;
        _pages = 0;
    }
    ++_pages;
    _page = Texture::fromBitmap(Bitmap(side, side));
    _x = _y = 1;
    _rowHeight = 0;
}
