#include "display/Application.h"

#include "base/AnimationClock.h"
#include "base/Background.h"
#include "display/Clickable.h"
#include "display/Device.h"
#include "display/Keyboard.h"
#include "display/WebView.h"

#include <SDL.h>

#include <thread>

namespace {
using Clock = std::chrono::steady_clock;
constexpr Seconds frameTime = 1.0s / 60;

// After a longer pause, such as a phone call, animations go on where they were instead of jumping to their ends.
constexpr Seconds longestStep = 0.25s;
}

Application::Application(const std::string& title, int width, int height) :
    _window(title, width, height), _game(make<Stage>(_window.width(), _window.height())),
    _native(make<Stage>(_window.width(), _window.height()))
{
    Stage::game() = _game;
    Stage::native() = _native;
    Device::instance().picture = [this] {
        _renderer.clear();
        _game->render(_renderer);
        _window.draw(_renderer.list());
        return _window.picture();
    };
}

Application::~Application()
{
    Device::instance().picture = [] { return Bitmap(); };
    for (Stage* stage : {_native.get(), _game.get()}) stage->destroy();
    Stage::game() = Stage::native() = nullptr;
    _native = _game = nullptr;
    Object::reap(); // while there still is a graphics context to free textures in
}

void Application::run()
{
    auto last = Clock::now();
    auto due = last;
    while (_running) {
        const auto now = Clock::now();
        closeEyes(_window.hidden());
        frame(now - std::exchange(last, now), !_eyesClosed);
        // Fast displays, and hidden windows that wait for no display, are held back.
        due = std::max(due + std::chrono::duration_cast<Clock::duration>(frameTime), now);
        if (due - Clock::now() > 2ms) std::this_thread::sleep_until(due);
    }
    _window.hide(); // the rest may take a moment
}

void Application::frame(Seconds elapsed, bool show)
{
    readInput();
    deliverBackground();
    if (WebView::browser().work) WebView::browser().work();
    advanceTimers(elapsed);
    _native->tick(elapsed.count());
    advanceAnimations(std::min(elapsed, longestStep));
    _game->tick(elapsed.count());
    if (show || !_eyesClosed)
        layOut();
    else
        _native->raiseRenderEvent();
    if (show) {
        _window.show(_renderer.list());
        _window.handCursor(pointsAtButton());
    }
    Object::reap();
}

void Application::layOut()
{
    _renderer.clear();
    _game->render(_renderer);
    _native->raiseRenderEvent();
    _native->render(_renderer);
}

Bitmap Application::picture()
{
    layOut();
    _window.draw(_renderer.list());
    return _window.picture();
}

double Application::painted() const
{
    double pixels = 0;
    for (const auto& step : _renderer.list().steps) pixels += step.area;
    return pixels / (_game->size().width * _game->size().height);
}

void Application::readInput()
{
    SDL_Event event;
    while (SDL_PollEvent(&event)) handle(event);
    if (pressesUnheard()) touch(Touch::began, _way.empty() ? _finger : _way.front());
    if (!_way.empty())
        reportMove();
    else if (_touching)
        touch(Touch::stationary, _finger);
}

// A button let go while the window was minimised still counts as down, so no event tells of the next press.
bool Application::pressesUnheard() const
{
    const auto down = [](std::uint32_t buttons) { return (buttons & SDL_BUTTON_LMASK) != 0; };
    return !_touching && down(SDL_GetMouseState(nullptr, nullptr)) && SDL_GetMouseFocus() && !_window.hidden() &&
           down(SDL_GetGlobalMouseState(nullptr, nullptr));
}

void Application::reportMove()
{
    const auto way = std::exchange(_way, {});
    if (!way.empty()) touch(_touching ? Touch::moved : Touch::hover, way.back(), way);
}

void Application::turn(int orientation)
{
    const char* name = orientation == SDL_ORIENTATION_LANDSCAPE           ? "rotatedLeft"
                       : orientation == SDL_ORIENTATION_LANDSCAPE_FLIPPED ? "rotatedRight"
                       : orientation == SDL_ORIENTATION_PORTRAIT_FLIPPED  ? "upsideDown"
                                                                          : "default";
    Device::instance().orientationChanged.dispatch(name);
}

void Application::handle(const SDL_Event& event)
{
    if (keyboard::handle(event)) return;
    const double scale = _window.pixelsPerPoint();
    switch (event.type) {
    case SDL_QUIT: return quit();
    case SDL_KEYDOWN: return press(event);
    case SDL_MOUSEMOTION: // several moves within a frame are told at once
        _way.push_back({event.motion.x * scale, event.motion.y * scale});
        return;
    case SDL_MOUSEBUTTONDOWN:
        reportMove();
        if (event.button.button != SDL_BUTTON_LEFT) return;
        if (_touching) touch(Touch::ended, _finger); // its end went to another program
        return touch(Touch::began, {event.button.x * scale, event.button.y * scale});
    case SDL_MOUSEBUTTONUP:
        reportMove();
        if (event.button.button == SDL_BUTTON_LEFT && _touching)
            touch(Touch::ended, {event.button.x * scale, event.button.y * scale});
        return;
    case SDL_MOUSEWHEEL:
        reportMove();
        if (!_touching) Stage::turnWheel(_finger, event.wheel.preciseY);
        return;
    case SDL_WINDOWEVENT:
        switch (event.window.event) {
        case SDL_WINDOWEVENT_EXPOSED: return _window.forget();
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            _window.forget();
            for (Stage* stage : {_game.get(), _native.get()}) stage->resize(_window.width(), _window.height());
            return;
        case SDL_WINDOWEVENT_MINIMIZED:
            reportMove();
            if (_touching) touch(Touch::ended, _finger); // its end will go to another program
            if (std::exchange(Device::instance().active, false)) Device::instance().deactivated.dispatch();
            return;
        case SDL_WINDOWEVENT_RESTORED:
            if (!std::exchange(Device::instance().active, true)) Device::instance().activated.dispatch();
            return;
        }
        return;
    case SDL_DISPLAYEVENT:
        if (event.display.event == SDL_DISPLAYEVENT_ORIENTATION) turn(event.display.data1);
        return;
    case SDL_RENDER_DEVICE_RESET: return loseContext();
    }
}

void Application::press(const SDL_Event& event)
{
    if (event.key.repeat) return;
    const auto code = event.key.keysym.sym;
    KeyPress key{KeyPress::other, bool(event.key.keysym.mod & KMOD_SHIFT)};
    if (code == SDLK_AC_BACK || code == SDLK_ESCAPE) key.key = KeyPress::back;
    if (code == SDLK_MENU) key.key = KeyPress::menu;
    if (code == SDLK_AC_SEARCH) key.key = KeyPress::search;
    if (code == SDLK_RETURN || code == SDLK_KP_ENTER) key.key = KeyPress::enter;
    if (code == SDLK_TAB) key.key = KeyPress::tab;
    Device::instance().keyPressed.dispatch(key);
}

void Application::touch(Touch::Phase phase, Point position, std::span<const Point> way)
{
    if (phase == Touch::began) keyboard::touchBegan(position);
    if (phase != Touch::hover) _touching = phase != Touch::ended;
    _finger = position;
    if (!_native->touch(phase, position, way)) _game->touch(phase, position, way);
}

bool Application::pointsAtButton() const
{
    for (const Node* node = _native->gate().open() ? _native->hit(_finger) : nullptr; node; node = node->parent())
        if (const auto* const button = dynamic_cast<const Clickable*>(node)) return button->enabled();
    return false;
}

void Application::loseContext()
{
    _window.loseContext();
    Device::instance().graphicsRestored.dispatch();
}
