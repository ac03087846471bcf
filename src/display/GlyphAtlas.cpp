#include "display/GlyphAtlas.h"

namespace {
// Lays one letter over others: where they touch, both cover.
void lay(const Bitmap& page, int fromX, int fromY, int width, int height, Bitmap& word, int x, int y)
{
    for (int row = 0; row < height; ++row) {
        const std::uint8_t* from = page.pixel(fromX, fromY + row);
        std::uint8_t* to = word.pixel(x, y + row);
        for (int i = 0; i < width * 4; ++i) to[i] = std::uint8_t(from[i] + (to[i] * (255 - from[i]) + 127) / 255);
    }
}
}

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
    if (_pages.empty() || _y + height > side) nextPage();
    _pages.back()->upload(picture, _x, _y);
    const Rect part{_x / double(side), _y / double(side), picture.width() / double(side),
                    picture.height() / double(side)};
    _x += width;
    _rowHeight = std::max(_rowHeight, height);
    return {_pages.back(), part};
}

std::optional<Glyph> GlyphAtlas::join(std::span<const Glyph> letters)
{
    Rect area;
    for (const auto& letter : letters) area = area.united(letter.place);
    Word word;
    for (const auto& [texture, part, place] : letters) {
        const auto page = std::ranges::find(_pages, texture);
        if (page == _pages.end()) return {};
        word.push_back({int(page - _pages.begin()), int(part.x * side), int(part.y * side), int(place.x - area.x),
                        int(place.y - area.y)});
    }
    if (const auto known = _words.find(word); known != _words.end())
        return Glyph{known->second.texture, known->second.part, area};

    Bitmap picture(int(area.width), int(area.height));
    for (std::size_t i = 0; i < letters.size(); ++i) {
        const auto& [page, fromX, fromY, x, y] = word[i];
        const Rect& place = letters[i].place;
        lay(_pages[page]->pixels(), fromX, fromY, int(place.width), int(place.height), picture, x, y);
    }
    const unsigned generation = _generation;
    const Place place = add(picture);
    if (generation == _generation) _words.emplace(std::move(word), place);
    return Glyph{place.texture, place.part, area};
}

void GlyphAtlas::nextPage()
{
    if (_pages.size() == mostPages) {
        ++_generation;
        _pages.clear();
        _words.clear();
    }
    _pages.push_back(Texture::fromBitmap(Bitmap(side, side)));
    _x = _y = 1;
    _rowHeight = 0;
}
