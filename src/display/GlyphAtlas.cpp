/*
 * Packs pictures of letters in rows onto large square textures, and joins the letters of a word
 * into one picture that takes a place there too. join() looks a word up by where its letters lie
 * and stand, and composes it only when it is new. Letters and words pass through the same add(),
 * which may open a page; opening one beyond the limit forgets all pages and words.
 */
#include "display/GlyphAtlas.h"

// Lays a letter over others: where they touch, both cover.
void GlyphAtlas::lay(const Bitmap& page, const Letter& letter, Bitmap& word)
{
    // Each part becomes from + to * (1 - from), which cannot pass 255: 128 over 128 gives 128 + 64
    // = 192.
    for (int row = 0; row < letter.height; ++row) {
        const std::uint8_t* from = page.pixel(letter.fromX, letter.fromY + row);
        std::uint8_t* to = word.pixel(letter.x, letter.y + row);
        for (int i = 0; i < letter.width * 4; ++i)
            to[i] = std::uint8_t(from[i] + (to[i] * (255 - from[i]) + 127) / 255);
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
    // Rows start at pixel 1, so a side of 1022 still fits a page, while 1023 gets a texture of its
    // own.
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
        word.push_back({int(page - _pages.begin()), int(part.x * side), int(part.y * side), int(place.width),
                        int(place.height), int(place.x - area.x), int(place.y - area.y)});
    }
    const auto known = _words.find(word);
    const auto [texture, part] = known != _words.end() ? known->second : add(word, int(area.width), int(area.height));
    return Glyph{texture, part, area};
}

GlyphAtlas::Place GlyphAtlas::add(const Word& word, int width, int height)
{
    Bitmap picture(width, height);
    // The letters are read before the picture is added, since adding may drop the pages they lie
    // on.
    for (const auto& letter : word) lay(_pages[letter.page]->pixels(), letter, picture);
    const unsigned generation = _generation;
    const Place place = add(picture);
    if (generation == _generation) _words.emplace(word, place); // otherwise its letters have just been forgotten
    return place;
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
