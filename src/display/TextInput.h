#pragma once

#include "base/Timer.h"
#include "display/EditableText.h"
#include "display/Node.h"
#include "display/TextPicture.h"

/// A text that the player edits: a tap puts the cursor into it, a drag selects. Works on either stage.
class TextInput final : public Node, public TextInputTarget {
public:
    TextInput(double width, double height, bool multiline = false);
    void destroy() override;

    std::string text() const override { return _content.text(); }
    void text(const std::string& value);

    /// Shown faintly while there is no text.
    const std::string& prompt() const { return _prompt; }
    void prompt(std::string value, double alpha = 0.5);

    const TextStyle& style() const { return _style; }
    void style(TextStyle style);
    void colour(std::uint32_t rgb) { _colour = rgb; }
    void align(HAlign align);

    void maxChars(std::size_t units) { _content.maxChars = units; } ///< in 16-bit units, 0 for no limit
    std::size_t maxChars() const { return _content.maxChars; }
    void restrict(std::string allowed) { _content.restrict = std::move(allowed); } ///< such as "a-zA-Z0-9"
    const std::string& restrict() const { return _content.restrict; }
    void password(bool value); ///< shows dots
    bool password() const { return _password; }
    void capitals(bool value) { _capitals = value; } ///< turns typed letters into capitals
    bool multiline() const { return _content.multiline; }

    /// Wishes for an on-screen keyboard, where the device has one.
    struct SoftKeyboard {
        std::string type = "default";
        std::string returnKeyLabel = "default";
        std::string locale;
        bool autoCorrect = false;
    } softKeyboard;

    /// A field that is not editable takes no cursor and loses the one it has.
    void editable(bool value);
    bool editable() const { return _editable; }

    void select(std::size_t anchor, std::size_t cursor);
    std::size_t anchor() const { return _content.anchor(); }
    std::size_t cursor() const { return _content.cursor(); }

    void assignFocus();
    void dropFocus() { keyboard::release(this); }
    bool focused() const { return keyboard::focus() == this; }

    Signal<>& focusedIn() { return _focusedIn; }
    Signal<>& focusedOut() { return _focusedOut; }
    Signal<>& changed() { return _changed; } ///< by typing, not by text()
    Signal<>& entered() { return _entered; } ///< the enter key in a field of one line, which also drops the focus

    double width() const override { return _size.width * std::abs(scaleX()); }
    double height() const override { return _size.height * std::abs(scaleY()); }
    void width(double value) override;
    void height(double value) override;
    Rect contentBounds() const override { return _size; }

protected:
    void draw(Renderer& renderer) override;

private:
    void focusIn() override;
    void focusOut() override;
    void type(const std::string& text) override;
    void compose(const std::string& text) override;
    void press(EditKey key) override;
    Rect typingArea() const override { return bounds(nullptr); }

    void handleTouch(const Touch& touch);
    void edited(bool textChanged);
    void layOut();
    void moveByLine(int direction, bool selecting);
    Point cursorPoint(std::size_t place) const;
    std::size_t placeAt(Point point) const;

    EditableText _content;
    std::u32string _composition; ///< what the input method is still putting together at the cursor
    std::string _prompt;
    double _promptAlpha = 0.5;
    TextStyle _style;
    std::uint32_t _colour = 0;
    HAlign _align = HAlign::left;
    Rect _size;
    bool _password = false;
    bool _capitals = false;
    bool _editable = true;

    bool _stale = true;
    TextLayout _layout;
    TextPicture _picture;
    Point _scroll; ///< how far the text has moved to show the cursor
    bool _cursorShown = true;
    Timer _blink;

    Signal<> _focusedIn, _focusedOut, _changed, _entered;
};
