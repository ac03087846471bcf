#include "display/FontBook.h"

#include "base/Trace.h"
#include "display/BitmapFont.h"
#include "display/OutlineFont.h"

#include <map>

namespace fontBook {
namespace {
struct Family {
    std::string regular, heavy; // files
    Ref<BitmapFont> pictures;
    std::map<std::pair<bool, bool>, Ref<Font>> cuts; // by bold and italic; null for a file that cannot be read

    Ref<Font> cut(bool bold, bool italic)
    {
        if (pictures) return pictures;
        const auto [entry, isNew] = cuts.try_emplace({bold, italic});
        if (isNew) {
            const bool ownCut = bold ? !heavy.empty() : regular.empty();
            try {
                entry->second = make<OutlineFont>(ownCut ? heavy : regular, bold && !ownCut, italic);
            }
            catch (const std::exception& error) {
                trace(error.what());
            }
        }
        return entry->second;
    }
};

struct Blanks final : Font {
    bool has(char32_t) const override { return false; }
    double advance(char32_t) override { return 0.5; }
    double kerning(char32_t, char32_t) override { return 0; }
    Glyph glyph(char32_t, double, double) override { return {}; }
};

struct Book {
    std::map<std::string, Family> families;
    std::vector<std::string> lenders;
    const Ref<Font> blanks = make<Blanks>();
};

Book& book()
{
    static auto* book = new Book;
    return *book;
}

Ref<Font> known(const std::string& name, bool bold, bool italic)
{
    const auto family = book().families.find(name);
    return family == book().families.end() ? nullptr : family->second.cut(bold, italic);
}
}

void add(const std::string& name, const std::string& path, bool bold)
{
    Family& family = book().families[name];
    (bold ? family.heavy : family.regular) = path;
    family.pictures = nullptr;
    family.cuts.clear();
}

std::string add(Ref<Texture> texture, const std::string& xml)
{
    const auto font = make<BitmapFont>(std::move(texture), xml);
    book().families[font->name()].pictures = font;
    return font->name();
}

void remove(const std::string& name)
{
    const auto family = book().families.find(name);
    if (family == book().families.end() || !family->second.pictures) return;
    family->second.pictures->texture()->dispose();
    book().families.erase(family);
}

void lenders(std::vector<std::string> names)
{
    book().lenders = std::move(names);
}

Ref<Font> find(const std::string& names, bool bold, bool italic)
{
    for (std::size_t start = 0; start <= names.size();) {
        const std::size_t comma = std::min(names.find(',', start), names.size());
        const std::size_t first = std::min(names.find_first_not_of(' ', start), comma);
        if (auto font = known(names.substr(first, comma - first), bold, italic)) return font;
        start = comma + 1;
    }
    for (const auto& name : book().lenders)
        if (auto font = known(name, bold, italic)) return font;
    return book().blanks;
}

Font* lender(Font* font, char32_t character)
{
    if (font->has(character)) return font;
    for (const auto& name : book().lenders)
        if (const auto other = known(name, false, false); other && other->has(character)) return other;
    return font;
}
}
