#include "display/Keyboard.h"

#include <SDL.h>

#include <optional>
#include <utility>

namespace keyboard {
namespace {
TextInputTarget* focused = nullptr;
Rect coveredArea;

#ifdef __APPLE__
constexpr auto commandKey = KMOD_GUI, wordKey = KMOD_ALT;
#else
constexpr auto commandKey = KMOD_CTRL, wordKey = KMOD_CTRL;
#endif

/// The Latin letter of a key. On a Thai keyboard it has none, and its place tells.
SDL_Keycode latinLetter(const SDL_Keysym& key)
{
    constexpr SDL_Keycode lastLatin = 0x24F;
    return key.sym <= lastLatin ? key.sym : SDLK_a + (key.scancode - SDL_SCANCODE_A);
}

std::optional<EditKey::Code> editKey(const SDL_Keysym& key)
{
    if (key.mod & commandKey) {
        switch (latinLetter(key)) {
        case SDLK_a: return EditKey::selectAll;
        case SDLK_c: return EditKey::copy;
        case SDLK_x: return EditKey::cut;
        case SDLK_v: return EditKey::paste;
        }
    }
    switch (key.sym) {
    case SDLK_LEFT: return EditKey::left;
    case SDLK_RIGHT: return EditKey::right;
    case SDLK_UP: return EditKey::up;
    case SDLK_DOWN: return EditKey::down;
    case SDLK_HOME: return EditKey::home;
    case SDLK_END: return EditKey::end;
    case SDLK_BACKSPACE: return EditKey::backspace;
    case SDLK_DELETE: return EditKey::erase;
    case SDLK_RETURN:
    case SDLK_KP_ENTER: return EditKey::enter;
    }
    return std::nullopt;
}
}

TextInputTarget* focus()
{
    return focused;
}

void focus(TextInputTarget* target)
{
    if (target == focused) return;
    if (TextInputTarget* old = std::exchange(focused, nullptr)) old->focusOut();
    if (focused) return; // the old one passed the focus on itself
    focused = target;
    if (!target) return SDL_StopTextInput();
    const Rect area = target->typingArea();
    const SDL_Rect rect{int(area.x), int(area.y), int(area.width), int(area.height)};
    SDL_SetTextInputRect(&rect);
    SDL_StartTextInput();
    target->focusIn();
}

void release(const TextInputTarget* target)
{
    if (focused == target) focus(nullptr);
}

bool handle(const SDL_Event& event)
{
    if (!focused) return false;
    switch (event.type) {
    case SDL_TEXTINPUT: focused->type(event.text.text); return true;
    case SDL_TEXTEDITING: focused->compose(event.edit.text); return true;
    case SDL_KEYDOWN:
        if (event.key.keysym.sym == SDLK_TAB) return false; // leads to another field
        if (event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_AC_BACK)
            focus(nullptr);
        else if (const auto code = editKey(event.key.keysym))
            focused->press({*code, bool(event.key.keysym.mod & KMOD_SHIFT), bool(event.key.keysym.mod & wordKey)});
        return true;
    }
    return false;
}

const Rect& covered()
{
    return coveredArea;
}

void cover(const Rect& area)
{
    coveredArea = area;
    coverChanged().dispatch();
}

Signal<>& coverChanged()
{
    static auto* signal = new Signal<>;
    return *signal;
}

void touchBegan(Point position)
{
    if (focused && !focused->typingArea().contains(position)) focus(nullptr);
}
}
