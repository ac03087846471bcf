#pragma once

#include "display/Keyboard.h"

#include <algorithm>
#include <string>

/// A text with a cursor, changed by typing. Places count characters.
class EditableText {
public:
    const std::u32string& characters() const { return _text; }
    std::string text() const;

    /// Sets the text as it is, whatever may be typed, with the cursor at its end.
    void text(const std::string& value);

    /// The selection lies between the two; without one they are equal.
    std::size_t anchor() const { return _anchor; }
    std::size_t cursor() const { return _cursor; }
    std::size_t selectionStart() const { return std::min(_anchor, _cursor); }
    std::size_t selectionEnd() const { return std::max(_anchor, _cursor); }
    void select(std::size_t anchor, std::size_t cursor);

    /// Puts text in place of the selection: what may be typed, and as much as there is room for. Returns whether the
    /// text has changed.
    bool type(std::string_view text);

    /// Moves or erases. Returns whether the text has changed. Up, down, enter and the clipboard are not its business.
    bool press(EditKey key);

    bool multiline = false;
    std::size_t maxChars = 0; ///< in 16-bit units; 0 sets no limit

    /// What may be typed: single characters and ranges such as a-z; a backslash makes the next one plain. Empty allows
    /// everything.
    std::string restrict;

private:
    bool allows(char32_t character) const;
    std::size_t neighbour(std::size_t place, int direction, bool byWord) const;
    bool erase(std::size_t begin, std::size_t end);

    std::u32string _text;
    std::size_t _anchor = 0;
    std::size_t _cursor = 0;
};
