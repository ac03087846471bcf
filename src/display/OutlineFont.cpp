#include "display/OutlineFont.h"

#include "display/GlyphAtlas.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include <hb-ot.h>

#include <stdexcept>

namespace {
// Thickness that bold adds to a letter of size 1, all of it on the right and above.
constexpr double boldness = 1 / 26.0;

// Larger letters show no difference between fractions of a pixel.
constexpr int sharpUpTo = 48;

constexpr char32_t firstThai = 0xE00; // Thai letters, and others beyond them, stand apart as they are

FT_Library library()
{
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made) != 0) throw std::runtime_error("FreeType does not start");
        return made;
    }();
    return library;
}
}

struct OutlineFont::Face {
    FT_Face face = nullptr;
    hb_font_t* spacing = nullptr; ///< knows how far neighbours stand apart
    ~Face()
    {
        FT_Done_Face(face);
        hb_font_destroy(spacing);
    }
    FT_Face operator->() const { return face; }
};

OutlineFont::OutlineFont(const std::string& path, bool bold, bool italic) :
    _face(std::make_unique<Face>()), _bold(bold), _italic(italic)
{
    if (FT_New_Face(library(), path.c_str(), 0, &_face->face) != 0 || !FT_IS_SCALABLE(_face->face))
        throw std::runtime_error(path + " is no font");
    hb_blob_t* const file = hb_blob_create_from_file(path.c_str());
    hb_face_t* const face = hb_face_create(file, 0);
    _face->spacing = hb_font_create(face);
    hb_face_destroy(face);
    hb_blob_destroy(file);
    const double unit = (*_face)->units_per_EM;
    const double gap = std::max(0, (*_face)->height - ((*_face)->ascender - (*_face)->descender)) / 2.0;
    _ascent = ((*_face)->ascender + gap) / unit; // lines keep half of their distance on each side
    _descent = (gap - (*_face)->descender) / unit;
}

OutlineFont::~OutlineFont() = default;

bool OutlineFont::has(char32_t character) const
{
    return FT_Get_Char_Index(_face->face, character) != 0;
}

double OutlineFont::advance(char32_t character)
{
    const auto [entry, isNew] = _advances.try_emplace(character);
    if (isNew && FT_Load_Char(_face->face, character, FT_LOAD_NO_SCALE) == 0) {
        entry->second = double((*_face)->glyph->advance.x) / (*_face)->units_per_EM;
        if (_bold && entry->second > 0) entry->second += boldness;
    }
    return entry->second;
}

double OutlineFont::kerning(char32_t left, char32_t right)
{
    if (left >= firstThai || right >= firstThai) return 0;
    const auto [entry, isNew] = _kernings.try_emplace(std::uint64_t(left) << 32 | right);
    if (!isNew) return entry->second;

    static constexpr hb_tag_t unwanted[] = {HB_TAG('l', 'i', 'g', 'a'), HB_TAG('c', 'l', 'i', 'g'),
                                            HB_TAG('c', 'a', 'l', 't'), HB_TAG('c', 'c', 'm', 'p')};
    std::vector<hb_feature_t> features;
    for (const hb_tag_t tag : unwanted) features.push_back({tag, 0, 0, HB_FEATURE_GLOBAL_END});
    hb_buffer_t* const pair = hb_buffer_create();
    hb_buffer_add(pair, left, 0);
    hb_buffer_add(pair, right, 1);
    hb_buffer_set_content_type(pair, HB_BUFFER_CONTENT_TYPE_UNICODE);
    hb_buffer_guess_segment_properties(pair);
    hb_shape(_face->spacing, pair, features.data(), unsigned(features.size()));
    unsigned count = 0;
    const auto* places = hb_buffer_get_glyph_positions(pair, &count);
    const auto* glyphs = hb_buffer_get_glyph_infos(pair, nullptr);
    if (count == 2)
        entry->second = double(places[0].x_advance - hb_font_get_glyph_h_advance(_face->spacing, glyphs[0].codepoint)) /
                        (*_face)->units_per_EM;
    hb_buffer_destroy(pair);
    return entry->second;
}

Glyph OutlineFont::glyph(char32_t character, double pixels, double fraction)
{
    if (_generation != GlyphAtlas::shared().generation()) {
        _generation = GlyphAtlas::shared().generation();
        _glyphs.clear();
    }
    const int size = std::clamp(int(std::lround(pixels * 4)), 4, 4000);
    const int step = size < sharpUpTo * 4 ? int(fraction * 4) & 3 : 0;
    const std::uint64_t key = std::uint64_t(character) << 32 | std::uint64_t(size) << 2 | step;
    const auto found = _glyphs.find(key);
    return found != _glyphs.end() ? found->second : _glyphs[key] = draw(character, size, step);
}

Glyph OutlineFont::draw(char32_t character, int quarterPixels, int quarterFraction)
{
    const FT_Face face = _face->face;
    if (FT_Set_Char_Size(face, quarterPixels * 16, 0, 72, 72) != 0 ||
        FT_Load_Char(face, character, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING) != 0)
        return {};
    FT_Outline& outline = face->glyph->outline;
    if (_bold) FT_Outline_Embolden(&outline, std::lround(quarterPixels * 16 * boldness));
    if (_italic) {
        const FT_Matrix slant{0x10000, 0x3400, 0, 0x10000};
        FT_Outline_Transform(&outline, &slant);
    }
    FT_Outline_Translate(&outline, quarterFraction * 16, 0);
    if (FT_Render_Glyph(face->glyph, FT_RENDER_MODE_NORMAL) != 0) return {};

    const FT_Bitmap& drawn = face->glyph->bitmap;
    const int width = int(drawn.width), height = int(drawn.rows);
    if (width == 0 || height == 0) return {};
    Bitmap picture(width + 2, height + 2); // an empty rim keeps the edges soft when a letter turns or grows
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const std::uint8_t cover = drawn.buffer[y * drawn.pitch + x];
            std::fill_n(picture.pixel(x + 1, y + 1), 4, cover);
        }
    const auto place = GlyphAtlas::shared().add(picture);
    return {place.texture,
            place.part,
            {face->glyph->bitmap_left - 1.0, -face->glyph->bitmap_top - 1.0, width + 2.0, height + 2.0}};
}
