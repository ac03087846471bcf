#pragma once

#include "presentation/MovieSkeinController.h"

/// Looks after all movies that play once: one listener for each frame, and none while nothing plays.
class MovieSkeinManager {
public:
    static MovieSkeinManager& getInstance();

private:
    friend class MovieSkeinController;
    MovieSkeinManager() = default;

    /// Holds the controller and runs its end check every frame, from this very frame on if the checks are running.
    void addFunctionNeedEnterFrame(MovieSkeinController* controller);
    void removeFunctionNeedEnterFrame(MovieSkeinController* controller);
    void enterFrame();

    std::vector<Ref<MovieSkeinController>> _playing;
    std::size_t _next = 0; ///< whose turn is next while the checks run
    Callback<double> _listening;
};
