#include "display/Window.h"

#include "display/Gpu.h"
#include "display/TextureData.h"

#include <SDL.h>

#include <cmath>
#include <cstdlib>
#include <stdexcept>
#include <utility>

namespace {
[[noreturn]] void fail(const std::string& what)
{
    throw std::runtime_error(what + ": " + SDL_GetError());
}

bool hasDesktop()
{
    return SDL_GetCurrentVideoDriver() != std::string("offscreen");
}

void startVideo()
{
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,wayland,kmsdrm,offscreen"); // web pages need X11
    SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "1");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("No picture can be shown");
    if (hasDesktop() || std::getenv("SDL_VIDEODRIVER")) return;
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    throw std::runtime_error("there is no desktop to open a window on. Start it on one, or with "
                             "SDL_VIDEODRIVER=offscreen to run it unseen.");
}
}

Window::Window(const std::string& title, int width, int height)
{
    startVideo();
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);

    SDL_Rect room{0, 0, width, height};
    if (hasDesktop() && SDL_GetDisplayUsableBounds(0, &room) == 0) room.h -= 40; // for the title bar
    const double shrink = std::min({1.0, double(room.w) / width, double(room.h) / height});
    width = int(width * shrink);
    height = int(height * shrink);
    open(title, room.x + (room.w - width) / 2, room.y + (room.h - height) / 2, width, height);
    _hand = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_HAND);
}

void Window::open(const std::string& title, int x, int y, int width, int height)
{
    _window = SDL_CreateWindow(title.c_str(), x, y, width, height,
                               SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!_window) fail("No window");
    createContext();
}

Window::~Window()
{
    dropContext();
    SDL_FreeCursor(_hand);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::createContext()
{
    _context = SDL_GL_CreateContext(_window);
    if (!_context) fail("No graphics");
    SDL_GL_SetSwapInterval(1);
    _gpu = std::make_unique<Gpu>();
    forget();
}

void Window::dropContext()
{
    _gpu = nullptr;
    SDL_GL_DeleteContext(std::exchange(_context, nullptr));
}

int Window::width() const
{
    int width = 0;
    SDL_GL_GetDrawableSize(_window, &width, nullptr);
    return width;
}

int Window::height() const
{
    int height = 0;
    SDL_GL_GetDrawableSize(_window, nullptr, &height);
    return height;
}

double Window::pixelsPerPoint() const
{
    int points = 0;
    SDL_GetWindowSize(_window, &points, nullptr);
    return points > 0 ? double(width()) / points : 1;
}

void Window::resize(int width, int height)
{
    const double scale = pixelsPerPoint();
    const int across = int(std::lround(width / scale)), down = int(std::lround(height / scale));
    if (hasDesktop()) return SDL_SetWindowSize(_window, across, down);

    // What is drawn into memory keeps its first size, so it takes a new window.
    const std::string title = SDL_GetWindowTitle(_window);
    dropContext();
    SDL_DestroyWindow(_window);
    open(title, 0, 0, across, down);
    TextureData::restoreAll();
    SDL_Event resized{};
    resized.type = SDL_WINDOWEVENT;
    resized.window.event = SDL_WINDOWEVENT_SIZE_CHANGED;
    SDL_PushEvent(&resized);
}

void Window::draw(const DrawList& list)
{
    _gpu->draw(list, width(), height());
}

void Window::present()
{
    SDL_GL_SwapWindow(_window);
}

void Window::hide()
{
    SDL_HideWindow(_window);
}

bool Window::hidden() const
{
    return SDL_GetWindowFlags(_window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN);
}

bool Window::show(const DrawList& list)
{
    if (_due == 0 && _shown == list && _gpu->holds(list)) return false;
    draw(list);
    present();
    _shown = list;
    _due = std::max(0, _due - 1);
    return true;
}

void Window::handCursor(bool value)
{
    SDL_Cursor* const cursor = value ? _hand : SDL_GetDefaultCursor();
    if (cursor != SDL_GetCursor()) SDL_SetCursor(cursor);
}

Bitmap Window::picture() const
{
    return _gpu->read(width(), height());
}

void Window::loseContext()
{
    dropContext();
    createContext();
    TextureData::restoreAll();
}
