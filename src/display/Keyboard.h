#pragma once

#include "base/Signal.h"
#include "display/Geometry.h"

#include <string>

union SDL_Event;

/// Keys that edit a text. Letters arrive as text, never as keys.
struct EditKey {
    enum Code { left, right, up, down, home, end, backspace, erase, enter, selectAll, copy, cut, paste };
    Code code;
    bool selecting = false; ///< shift is down: the selection grows
    bool byWord = false;    ///< the word key is down: moves and erases whole words
};

/// What can be typed into.
class TextInputTarget {
public:
    virtual ~TextInputTarget() = default;

    virtual void focusIn() = 0;
    virtual void focusOut() = 0;

    /// Finished text from the keyboard or the input method.
    virtual void type(const std::string& text) = 0;

    /// Text that the input method is still putting together; empty when it gives up.
    virtual void compose(const std::string& text) = 0;

    virtual void press(EditKey key) = 0;

    /// Where the text stands, in device pixels: the input method opens beside it, and a touch elsewhere ends typing.
    virtual Rect typingArea() const = 0;
};

/// Hands what is typed to whoever has the focus.
namespace keyboard {
TextInputTarget* focus();

/// Gives the focus to a target, or to nobody. The old one is told first.
void focus(TextInputTarget* target);

/// Takes the focus from the target, if it has it.
void release(const TextInputTarget* target);

/// The application passes every event here; returns whether it was meant for the focused text.
bool handle(const SDL_Event& event);

/// What an on-screen keyboard covers, in device pixels: empty while there is none. A port reports it with cover(); the
/// desktop has none.
const Rect& covered();
void cover(const Rect& area);
Signal<>& coverChanged();

/// The application reports each beginning touch before the stages hear of it.
void touchBegan(Point position);
}
