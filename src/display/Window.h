#pragma once

#include "display/Bitmap.h"
#include "display/DrawList.h"

#include <string>

struct SDL_Cursor;
struct SDL_Window;
class Gpu;

/// The program's window and the graphics context in it. With SDL_VIDEODRIVER=offscreen it draws into memory.
class Window {
public:
    /// The size is wanted, in points; a smaller desktop gets a smaller window of the same shape.
    Window(const std::string& title, int width, int height);
    ~Window();
    Window(const Window&) = delete;

    /// What there is to draw on, in device pixels; events measure in points.
    int width() const;
    int height() const;
    double pixelsPerPoint() const;
    void resize(int width, int height);

    void hide();

    /// Minimised, or on a desktop that isn't shown.
    bool hidden() const;

    void draw(const DrawList& list);
    void present();

    /// Draws and presents a frame, unless it looks like the last one. Returns whether it did.
    bool show(const DrawList& list);

    /// Lets show() draw in any case: the desktop may have forgotten what the window looked like. It draws twice, since
    /// the first frame after a resize may still get the old size.
    void forget() { _due = 2; }

    /// Shows the mouse as a hand, or as an arrow again.
    void handCursor(bool value);

    /// The frame drawn last.
    Bitmap picture() const;

    /// Throws the graphics context away, as phones do behind a sleeping game, and begins a new one.
    void loseContext();

    SDL_Window* handle() const { return _window; }

private:
    void open(const std::string& title, int x, int y, int width, int height);
    void createContext();
    void dropContext();

    SDL_Window* _window = nullptr;
    SDL_Cursor* _hand = nullptr;
    void* _context = nullptr;
    std::unique_ptr<Gpu> _gpu;
    DrawList _shown;
    int _due = 0; ///< frames to draw whatever they show
};
