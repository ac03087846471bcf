#pragma once

#include "display/Application.h"

#include <functional>

/// Plays battles as a person would, with a finger on the screen: looks for a move that brings so many combos, drags the
/// gem along, uses the cards' skills when they help (unless told to leave them), and taps the guide's words away.
class BattlePlayer {
public:
    using Step = std::function<void(Seconds time)>;

    BattlePlayer(Application& application, int combos, Step step, bool usesSkills = true) :
        _application(application), _combos(combos), _step(std::move(step)), _usesSkills(usesSkills)
    {
    }

    struct Result {
        int turns = 0;
        double lowestLife = 1; ///< of the whole
        bool won = false;      ///< false also when the battle goes on
        Seconds time{};
    };

    /// Plays so many moves, or until the battle is over: won, lost and waiting for an answer, or left. Throws what a
    /// turn waits for when nothing goes on for 20 seconds.
    Result play(int moves);

    bool canMove() const;
    void move();
    bool useSkill();
    void aim();
    void tap(Point point);
    void listen(); ///< taps the guide's words away

private:
    const Node* under(Point point) const;

    Application& _application;
    int _combos;
    Step _step;
    const bool _usesSkills;
    Result _result;
};
