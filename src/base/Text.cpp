#include "base/Text.h"

#include <cmath>

std::string number(double value)
{
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
    if (value == 0) return "0";
    char buffer[64];
    const bool plain = std::abs(value) >= 1e-6 && std::abs(value) < 1e21;
    const auto result = std::to_chars(buffer, buffer + sizeof buffer, value,
                                      plain ? std::chars_format::fixed : std::chars_format::scientific);
    return {buffer, result.ptr};
}

std::vector<std::string> split(std::string_view text, char separator)
{
    std::vector<std::string> pieces;
    for (;;) {
        const auto end = text.find(separator);
        pieces.emplace_back(text.substr(0, end));
        if (end == std::string_view::npos) return pieces;
        text.remove_prefix(end + 1);
    }
}

char32_t nextCharacter(std::string_view text, std::size_t& position)
{
    constexpr char32_t broken = 0xFFFD;
    const auto byte = [&](std::size_t i) { return static_cast<unsigned char>(text[i]); };
    const unsigned char lead = byte(position++);
    if (lead < 0x80) return lead;
    const int more = lead >= 0xF0 && lead < 0xF5 ? 3 : lead >= 0xE0 ? 2 : 1;
    if (lead < 0xC2 || lead >= 0xF5 || position + more > text.size()) return broken;
    char32_t character = lead & (0x3F >> more);
    for (int i = 0; i < more; ++i) {
        if ((byte(position + i) & 0xC0) != 0x80) return broken;
        character = character << 6 | (byte(position + i) & 0x3F);
    }
    constexpr char32_t least[] = {0, 0x80, 0x800, 0x10000};
    if (character < least[more] || character > 0x10FFFF || (character >= 0xD800 && character < 0xE000)) return broken;
    position += more;
    return character;
}

void appendCharacter(std::string& text, char32_t character)
{
    if (character < 0x80) {
        text += static_cast<char>(character);
        return;
    }
    const int more = character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
    constexpr unsigned char lead[] = {0, 0xC0, 0xE0, 0xF0};
    text += static_cast<char>(lead[more] | character >> 6 * more);
    for (int i = more - 1; i >= 0; --i) text += static_cast<char>(0x80 | (character >> 6 * i & 0x3F));
}

std::u32string toCharacters(std::string_view text)
{
    std::u32string characters;
    for (std::size_t i = 0; i < text.size();) characters += nextCharacter(text, i);
    return characters;
}

std::string toUtf8(std::u32string_view characters)
{
    std::string text;
    for (const char32_t character : characters) appendCharacter(text, character);
    return text;
}

std::size_t length16(std::string_view text)
{
    std::size_t length = 0;
    for (std::size_t i = 0; i < text.size();) length += nextCharacter(text, i) >= 0x10000 ? 2 : 1;
    return length;
}

bool holds(std::string_view set, char32_t character)
{
    const auto members = toCharacters(set);
    for (std::size_t i = 0; i < members.size(); ++i) {
        const auto next = [&] {
            if (members[i] == '\\' && i + 1 < members.size()) ++i;
            return members[i];
        };
        const char32_t first = next();
        char32_t last = first;
        if (i + 2 < members.size() && members[i + 1] == '-') {
            i += 2;
            last = next();
        }
        if (character >= first && character <= last) return true;
    }
    return false;
}
