#pragma once

#include "base/Timer.h"
#include "display/Renderer.h"
#include "display/Stage.h"
#include "display/Window.h"

union SDL_Event;

/// The program around the game: a window, the two stages, and the frames that keep them moving.
class Application {
public:
    Application(const std::string& title, int width, int height);
    ~Application();

    Window& window() { return _window; }

    /// Runs by real time, sixty frames a second, until the player closes the window or quit() is called.
    void run();
    void quit() { _running = false; }
    bool running() const { return _running; }

    /// One frame: input and finished loads, timers, animations, drawing. A frame that isn't shown still lays everything
    /// out.
    void frame(Seconds elapsed, bool show = true);

    /// From now on frames that aren't shown aren't laid out either: for a hidden window, and for a game that only a
    /// program plays.
    void closeEyes(bool closed = true) { _eyesClosed = closed; }

    /// Draws the present state and returns it.
    Bitmap picture();

    /// How many times over the last frame paints its window.
    double painted() const;

    /// Moves the finger, or the mouse.
    void touch(Touch::Phase phase, Point position, std::span<const Point> way = {});

    /// Whether the mouse is over an enabled button of the native stage, where a touch may begin.
    bool pointsAtButton() const;

    /// Takes what the window reports.
    void handle(const SDL_Event& event);

    /// Throws the graphics context away and brings everything back.
    void loseContext();

private:
    void readInput();
    void press(const SDL_Event& event);
    bool pressesUnheard() const;
    void reportMove();
    void turn(int orientation);
    void layOut();

    Window _window;
    Renderer _renderer;
    Ref<Stage> _game;
    Ref<Stage> _native;
    bool _running = true;
    bool _eyesClosed = false;
    bool _touching = false;
    Point _finger;
    std::vector<Point> _way; ///< of the finger, not yet reported
};
