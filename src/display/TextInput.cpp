/*
 * An editable text with cursor, selection, scrolling and the unfinished input of an input method.
 * _content holds the real text and selection, while _composition is only mixed in for display.
 * Edits go through edited(), which marks the layout as stale, and layOut() rebuilds it before
 * drawing or moving by lines. cursorPoint() and placeAt() translate between places in the text and
 * points in the field, and depend on that layout and the scroll position.
 */
#include "display/TextInput.h"

#include "base/Text.h"
#include "display/Renderer.h"

#include <SDL.h>

#include <limits>

TextInput::TextInput(double width, double height, bool multiline) :
    _size{0, 0, width, height}, _blink(0.5s, this, [this] { _cursorShown = !_cursorShown; })
{
    _content.multiline = multiline;
    touched().add(this, [this](const Touch& touch) { handleTouch(touch); });
    removedFromStage().add(this, [this] { dropFocus(); });
}

void TextInput::destroy()
{
    // The focus is given up while the node is still whole.
    dropFocus();
    Node::destroy();
}

void TextInput::text(const std::string& value)
{
    _content.text(value);
    // Text set by the program does not raise _changed; only typing and editing keys can.
    edited(false);
}

void TextInput::prompt(std::string value, double alpha)
{
    _prompt = std::move(value);
    _promptAlpha = alpha;
    _stale = true;
}

void TextInput::style(TextStyle style)
{
    _style = std::move(style);
    _stale = true;
}

void TextInput::align(HAlign align)
{
    _align = align;
    _stale = true;
}

void TextInput::password(bool value)
{
    _password = value;
    _stale = true;
}

void TextInput::width(double value)
{
    _size.width = value;
    _stale = true;
}

void TextInput::height(double value)
{
    _size.height = value;
    _stale = true;
}

void TextInput::editable(bool value)
{
    _editable = value;
    if (!value) dropFocus();
}

void TextInput::select(std::size_t anchor, std::size_t cursor)
{
    _content.select(anchor, cursor);
    edited(false);
}

void TextInput::assignFocus()
{
    if (_editable) keyboard::focus(this);
}

void TextInput::focusIn()
{
    _blink.start();
    edited(false);
    _focusedIn.dispatch();
}

// An unfinished composition is dropped, not typed, and the selection shrinks to the cursor. The
// layout becomes stale because a field without focus is shown unscrolled.
void TextInput::focusOut()
{
    _blink.stop();
    _composition.clear();
    _content.select(_content.cursor(), _content.cursor());
    _stale = true;
    _focusedOut.dispatch();
}

void TextInput::type(const std::string& text)
{
    _composition.clear();
    std::string typed = text;
    if (_capitals)
        for (char& letter : typed)
            if (letter >= 'a' && letter <= 'z') letter -= 'a' - 'A';
    edited(_content.type(typed));
}

// Kept apart from _content, so the text does not change and _changed is not raised until type()
// brings the final characters.
void TextInput::compose(const std::string& text)
{
    _composition = toCharacters(text);
    edited(false);
}

// Handles the keys that need the layout, the clipboard or the focus, and leaves the others to
// _content.
void TextInput::press(EditKey key)
{
    const auto selected = [this] {
        const std::size_t begin = _content.selectionStart();
        return toUtf8(_content.characters().substr(begin, _content.selectionEnd() - begin));
    };
    switch (key.code) {
    case EditKey::enter:
        if (multiline()) return type("\n");
        // The focus goes before _entered is raised, so a handler can give it to another field and
        // it stays there.
        dropFocus();
        return _entered.dispatch();
    case EditKey::up: return moveByLine(-1, key.selecting);
    case EditKey::down: return moveByLine(1, key.selecting);
    case EditKey::paste:
        // SDL hands over a copy that the caller must free; type() has made its own string by then.
        if (char* text = SDL_GetClipboardText()) {
            type(text);
            SDL_free(text);
        }
        return;
    case EditKey::copy:
    case EditKey::cut:
        if (_password || selected().empty()) return; // a hidden text stays hidden
        SDL_SetClipboardText(selected().c_str());
        if (key.code == EditKey::cut) edited(_content.press({EditKey::erase}));
        return;
    default: edited(_content.press(key));
    }
}

void TextInput::edited(bool textChanged)
{
    _stale = true;
    _cursorShown = true;
    if (textChanged) _changed.dispatch();
}

// In a focused field a touch sets the cursor and dragging extends the selection from its anchor.
// An unfocused one takes the focus only when the finger lifts within it, so a swipe that ends
// elsewhere does not open it.
void TextInput::handleTouch(const Touch& touch)
{
    const Point point = touch.position(*this);
    if (touch.phase == Touch::began && focused()) select(placeAt(point), placeAt(point));
    if (touch.phase == Touch::moved && focused()) select(_content.anchor(), placeAt(point));
    if (touch.phase == Touch::ended && !focused() && _editable && contains(point)) {
        assignFocus();
        select(placeAt(point), placeAt(point));
    }
}

void TextInput::moveByLine(int direction, bool selecting)
{
    layOut();
    const Point now = cursorPoint(_content.cursor());
    const std::size_t place = placeAt({now.x, now.y + (0.5 + direction) * _layout.lineHeight()});
    select(selecting ? _content.anchor() : place, place);
}

// The result is in the field's coordinates, with the scroll taken off. A single line is centred in
// height: 20 in a field of 30 starts at 5.
Point TextInput::cursorPoint(std::size_t place) const
{
    const std::size_t line = _layout.lineOf(place);
    const double start = _layout.lineStart(_layout.lines()[line], _align, std::max(_size.width, _layout.width()));
    const double top = multiline() ? 0 : (_size.height - _layout.height()) / 2;
    return {start + _layout.cursorX(place) - _scroll.x, top + double(line) * _layout.lineHeight() - _scroll.y};
}

std::size_t TextInput::placeAt(Point point) const
{
    const auto& lines = _layout.lines();
    if (lines.empty()) return 0;
    const double down = (point.y - cursorPoint(0).y) / _layout.lineHeight();
    const auto& line = lines[std::size_t(std::clamp(down, 0.0, double(lines.size() - 1)))];
    // The layout may hold a composition or the prompt and be longer than the real text, so the
    // place is limited to the latter. In an empty field the result is 0.
    return std::min(_layout.placeAt(line, point.x - cursorPoint(line.begin).x + _layout.cursorX(line.begin)),
                    _content.characters().size());
}

void TextInput::layOut()
{
    if (!std::exchange(_stale, false)) return;
    std::u32string shown = _content.characters();
    shown.insert(_content.cursor(), _composition);
    // One dot stands for each character, so places in the layout still match. The prompt is put in
    // afterwards and stays readable.
    if (_password) shown.assign(shown.size(), U'\u2022');
    const bool prompting = shown.empty() && !_prompt.empty();
    if (prompting) shown = toCharacters(_prompt);

    // Wrapped lines leave this much room, so that the cursor still fits behind a full line.
    const double cursorWidth = 2;
    _layout =
        TextLayout(shown, _style, multiline() ? _size.width - cursorWidth : std::numeric_limits<double>::infinity());

    // The text moves only as far as the cursor needs to be seen.
    const auto follow = [](double& scroll, double from, double to, double room, double whole) {
        // With a room of 100 and a cursor from 130 to 132 at the end of the text, the scroll grows
        // by 32. The limit afterwards also pulls the text back when it has become shorter.
        if (from < 0) scroll += from;
        if (to > room) scroll += to - room;
        scroll = std::clamp(scroll, 0.0, std::max(0.0, whole - room));
    };
    // This point still has the old scroll taken off, which is why it is added again below to find
    // the full width.
    const Point cursor = prompting ? Point{} : cursorPoint(_content.cursor() + _composition.size());
    if (!focused())
        _scroll = {};
    else if (!prompting) {
        const double whole = std::max(_layout.width(), cursor.x + _scroll.x); // blanks at the end have no width
        follow(_scroll.x, cursor.x, cursor.x + cursorWidth, _size.width, whole + cursorWidth);
        if (multiline()) follow(_scroll.y, cursor.y, cursor.y + _layout.lineHeight(), _size.height, _layout.height());
    }
    // The same top and width as in cursorPoint(); if one changes alone, the cursor no longer
    // stands at its letter.
    const double top = multiline() ? 0 : (_size.height - _layout.height()) / 2;
    _picture.set(_layout, _align, {-_scroll.x, top - _scroll.y}, std::max(_size.width, _layout.width()));
}

void TextInput::draw(Renderer& renderer)
{
    layOut();
    const double lineHeight = _layout.lineHeight();
    const bool prompting = _content.characters().empty() && _composition.empty();
    renderer.pushClip(_size);
    // Draws one rectangle per line touched. Going on by at least one place keeps the loop from
    // standing still at a line's end, and the least width of 2 keeps a letter without width
    // visible.
    const auto mark = [&](std::size_t begin, std::size_t end, double top, double height, std::uint32_t argb) {
        for (std::size_t place = begin; place < end;) {
            const auto& line = _layout.lines()[_layout.lineOf(place)];
            const std::size_t last = std::min(end, std::max(line.end, place + 1));
            const Point from = cursorPoint(place);
            const double to = cursorPoint(last - 1).x + _layout.letters()[last - 1].width;
            renderer.rectangle(nullptr, {from.x, from.y + top, std::max(2.0, to - from.x), height}, argb);
            place = last;
        }
    };
    // A composition shifts the places behind the cursor in the layout, so the selection of
    // _content would mark the wrong letters. It is drawn first and lies beneath the text.
    if (focused() && _composition.empty())
        mark(_content.selectionStart(), _content.selectionEnd(), 0, lineHeight, 0x553388FF);
    renderer.enter({}, prompting ? _promptAlpha : 1, std::nullopt);
    _picture.draw(renderer, _colour);
    renderer.leave();
    if (focused()) {
        const std::size_t cursor = _content.cursor();
        // Underlines the composition; the cursor then stands behind it.
        mark(cursor, cursor + _composition.size(), lineHeight - 2, 1, 0xFF000000 | _colour);
        const Point place = cursorPoint(prompting ? 0 : cursor + _composition.size());
        if (_cursorShown) renderer.rectangle(nullptr, {place.x, place.y, 2, lineHeight}, 0xFF000000 | _colour);
    }
    renderer.popClip();
}
