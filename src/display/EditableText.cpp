#include "display/EditableText.h"

#include "base/Text.h"
#include "display/LineBreaks.h"

std::string EditableText::text() const
{
    return toUtf8(_text);
}

void EditableText::text(const std::string& value)
{
    _text = toCharacters(value);
    _anchor = _cursor = _text.size();
}

void EditableText::select(std::size_t anchor, std::size_t cursor)
{
    _anchor = std::min(anchor, _text.size());
    _cursor = std::min(cursor, _text.size());
}

bool EditableText::allows(char32_t character) const
{
    if (character == '\n') return multiline;
    if (character < ' ' || character == 0x7F) return false;
    return restrict.empty() || holds(restrict, character);
}

bool EditableText::type(std::string_view text)
{
    const std::size_t begin = selectionStart(), end = selectionEnd();
    std::size_t length = length16(this->text()) - length16(toUtf8(_text.substr(begin, end - begin)));
    std::u32string added;
    for (const char32_t character : toCharacters(text)) {
        if (!allows(character)) continue;
        length += character > 0xFFFF ? 2 : 1;
        if (maxChars != 0 && length > maxChars) break;
        added += character;
    }
    if (added.empty()) return false;
    _text.replace(begin, end - begin, added);
    _anchor = _cursor = begin + added.size();
    return true;
}

bool EditableText::erase(std::size_t begin, std::size_t end)
{
    _text.erase(begin, end - begin);
    _anchor = _cursor = begin;
    return begin != end;
}

std::size_t EditableText::neighbour(std::size_t place, int direction, bool byWord) const
{
    const auto isEdge = [&](std::size_t at) {
        if (at == 0 || at == _text.size()) return true;
        if (!lineBreaks::mayPart(_text[at - 1], _text[at])) return false;
        return !byWord || (_text[at - 1] == ' ') != (_text[at] == ' ');
    };
    if (place == (direction < 0 ? 0 : _text.size())) return place;
    do place += direction;
    while (!isEdge(place));
    return place;
}

bool EditableText::press(EditKey key)
{
    const bool selected = _anchor != _cursor;
    const auto moveTo = [&](std::size_t place) {
        _cursor = place;
        if (!key.selecting) _anchor = place;
        return false;
    };
    const auto lineEdge = [&](int direction) {
        std::size_t place = _cursor;
        while (place != (direction < 0 ? 0 : _text.size()) && _text[direction < 0 ? place - 1 : place] != '\n')
            place += direction;
        return place;
    };
    switch (key.code) {
    case EditKey::left:
        return moveTo(selected && !key.selecting ? selectionStart() : neighbour(_cursor, -1, key.byWord));
    case EditKey::right: return moveTo(selected && !key.selecting ? selectionEnd() : neighbour(_cursor, 1, key.byWord));
    case EditKey::home: return moveTo(lineEdge(-1));
    case EditKey::end: return moveTo(lineEdge(1));
    case EditKey::selectAll: select(0, _text.size()); return false;
    case EditKey::backspace: // a wrong Thai mark is taken back without its consonant
        if (selected) return erase(selectionStart(), selectionEnd());
        return erase(key.byWord ? neighbour(_cursor, -1, true) : _cursor - std::min<std::size_t>(_cursor, 1), _cursor);
    case EditKey::erase:
        if (selected) return erase(selectionStart(), selectionEnd());
        return erase(_cursor, neighbour(_cursor, 1, key.byWord));
    default: return false;
    }
}
