#include "display/BitmapFont.h"

#include <pugixml.hpp>

#include <stdexcept>

BitmapFont::BitmapFont(Ref<Texture> texture, const std::string& xml) : _texture(std::move(texture))
{
    pugi::xml_document document;
    const auto result = document.load_string(xml.c_str());
    if (!result) throw std::runtime_error(std::string("font description: ") + result.description());
    const auto font = document.child("font");
    _name = font.child("info").attribute("face").value();
    const double size = std::abs(font.child("info").attribute("size").as_double());
    const auto common = font.child("common");
    const double base = common.attribute("base").as_double();
    if (_name.empty() || !(size > 0) || !common)
        throw std::runtime_error("font description without face, size or common");
    _ascent = base / size;
    _descent = (common.attribute("lineHeight").as_double() - base) / size;

    const double width = _texture->width(), height = _texture->height();
    for (const auto& entry : font.child("chars").children("char")) {
        const auto measure = [&](const char* name) { return entry.attribute(name).as_double(); };
        const Rect pixels{measure("x"), measure("y"), measure("width"), measure("height")};
        _letters[entry.attribute("id").as_uint()] = {
            {pixels.x / width, pixels.y / height, pixels.width / width, pixels.height / height},
            {measure("xoffset") / size, (measure("yoffset") - base) / size, pixels.width / size, pixels.height / size},
            measure("xadvance") / size};
    }
    for (const auto& entry : font.child("kernings").children("kerning"))
        _kernings[{entry.attribute("first").as_uint(), entry.attribute("second").as_uint()}] =
            entry.attribute("amount").as_double() / size;
}

double BitmapFont::advance(char32_t character)
{
    const auto letter = _letters.find(character);
    return letter == _letters.end() ? 0 : letter->second.advance;
}

double BitmapFont::kerning(char32_t left, char32_t right)
{
    const auto pair = _kernings.find({left, right});
    return pair == _kernings.end() ? 0 : pair->second;
}

Glyph BitmapFont::glyph(char32_t character, double pixels, double fraction)
{
    const auto found = _letters.find(character);
    if (found == _letters.end() || found->second.part.empty()) return {};
    const Rect& place = found->second.place;
    return {_texture,
            found->second.part,
            {place.x * pixels + fraction, place.y * pixels, place.width * pixels, place.height * pixels}};
}
