#pragma once

#include "display/Movie.h"

/// Plays a movie once and tells when its last frame is shown.
///
///     make<MovieSkeinController>(banner)->playOnce(this, [this] { beginStage(); });
///
/// While it plays it needs no other holder. The function is called exactly once, also when the movie is taken off the
/// screen before its end; only stop() and destroy() keep it from being called.
class MovieSkeinController : public Object {
public:
    explicit MovieSkeinController(Ref<Movie> movie) : _movie(std::move(movie)) {}

    /// Plays on from the present frame. At the end the function may take this controller; then the movie is taken off
    /// the screen and ended, unless autoDispose is false: it then stays on its last frame.
    template <class F>
    void playOnce(Object* owner, F onComplete, bool autoDispose = true)
    {
        play({owner, std::move(onComplete)}, autoDispose);
    }
    void playOnce(bool autoDispose = true) { play({}, autoDispose); }

    /// Stops at the present frame; nobody is called.
    void stop();

    /// Stops, and ends a movie that still lies on the screen.
    void destroy() override;

    Movie* movieSkein() const { return _movie; }

private:
    friend class MovieSkeinManager;
    using Completion = Callback<MovieSkeinController&>;
    void play(Completion onComplete, bool autoDispose);
    void playOnceSync();

    Ref<Movie> _movie;
    Completion _onComplete;
    bool _autoDispose = true;
};
