#include "kit/Markup.h"

#include "base/Text.h"

#include <array>
#include <cctype>
#include <cstdint>

namespace markup {
namespace {
struct Sign {
    std::string_view name;
    char32_t character;
};
constexpr std::array<Sign, 6> signs{
    {{"amp", '&'}, {"lt", '<'}, {"gt", '>'}, {"quot", '"'}, {"apos", '\''}, {"nbsp", 0xA0}}};

/// The character for what stands between & and ; or 0.
char32_t character(std::string_view name)
{
    for (const Sign& sign : signs)
        if (sign.name == name) return sign.character;
    if (!name.starts_with('#')) return 0;
    name.remove_prefix(1);
    const int base = name.starts_with('x') ? 16 : 10;
    if (base == 16) name.remove_prefix(1);
    std::uint32_t code = 0;
    const auto [end, error] = std::from_chars(name.data(), name.data() + name.size(), code, base);
    return error == std::errc() && end == name.data() + name.size() && code <= 0x10FFFF ? code : 0;
}
}

std::string toPlain(std::string_view text)
{
    std::string plain;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char next = i + 1 < text.size() ? text[i + 1] : 0;
        if (text[i] == '<' && (next == '/' || std::isalpha(static_cast<unsigned char>(next)))) {
            const std::size_t end = std::min(text.find('>', i), text.size());
            const auto tag = text.substr(i + 1, end - i - 1);
            if (end != text.size() && (tag == "br" || tag == "br/" || tag == "br /")) plain += '\n';
            i = end;
        }
        else if (const std::size_t end = text.find(';', i);
                 text[i] == '&' && end != std::string_view::npos && character(text.substr(i + 1, end - i - 1)))
        {
            appendCharacter(plain, character(text.substr(i + 1, end - i - 1)));
            i = end;
        }
        else {
            plain += text[i];
        }
    }
    return plain;
}

std::string fromPlain(std::string_view text)
{
    std::string safe;
    for (const char letter : text) {
        if (letter == '<')
            safe += "&lt;";
        else if (letter == '&')
            safe += "&amp;";
        else
            safe += letter;
    }
    return safe;
}
}
