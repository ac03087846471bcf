#pragma once

#include "display/Application.h"

#include <functional>
#include <random>

/// Taps and drags whatever is on the screen, by chance, and sees to it that the game stays alive.
class RandomPlayer {
public:
    /// Lets time pass. Unless it waits for them, loads and answers come late.
    using Step = std::function<void(Seconds time, bool waitsForLoads)>;

    RandomPlayer(Application& application, unsigned seed, Step step) :
        _application(application), _step(std::move(step)), _random(seed)
    {
    }

    /// Throws what is wrong: no touch changes anything any more, or the game holds more and more memory.
    void play(Seconds time);

private:
    void touch();
    void pass(Seconds time);
    void checkLife();
    bool chance(double share) { return within(0, 1) < share; }
    double within(double low, double high) { return std::uniform_real_distribution(low, high)(_random); }
    Point somewhere();

    Application& _application;
    Step _step;
    std::mt19937 _random;
    Seconds _played{};
    std::vector<const Node*> _shown; ///< what was on the screen when it changed last
    Seconds _changed{};
};
