#include "server/Element.h"

std::string escaped(std::string_view text)
{
    std::string escaped;
    for (std::size_t position = 0; position < text.size();) {
        const char32_t character = nextCharacter(text, position);
        switch (character) {
        case '&': escaped += "&amp;"; break;
        case '<': escaped += "&lt;"; break;
        case '>': escaped += "&gt;"; break;
        case '"': escaped += "&quot;"; break;
        case '\'': escaped += "&#39;"; break;
        default:
            if ((character >= ' ' || character == '\n' || character == '\t') && (character | 1) != 0xFFFF)
                appendCharacter(escaped, character);
        }
    }
    return escaped;
}

std::string Element::markup() const
{
    std::string out;
    write(out);
    return out;
}

void Element::write(std::string& out) const
{
    out += '<' + _name;
    for (const auto& [name, value] : _attributes) out += str(' ', name, "=\"", escaped(value), '"');
    if (_text.empty() && _children.empty()) {
        out += "/>";
        return;
    }
    out += '>' + escaped(_text);
    for (const auto& child : _children) child.write(out);
    out += "</" + _name + '>';
}
