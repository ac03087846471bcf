#pragma once

#include "display/Stage.h"

/// Keeps new touches out for as long as it lives, whatever other holds come and go.
///
///     _hold.emplace("transition", InputHold::everything);
class InputHold {
public:
    enum Reach {
        game,       ///< alerts and text fields, on the layer above, go on
        everything, ///< both layers
    };

    InputHold(const std::string& reason, Reach reach);
    ~InputHold();
    InputHold(const InputHold&) = delete;

    /// Keeps new touches from the game for as long as a tween or a timer has this function to call. Nobody needs to
    /// lift the hold: it ends with the frame in which the function is called or dropped, or in which its owner ends.
    ///
    ///     tween(panel, 0.5s).to(prop::y, 0).then(this, InputHold::until([this] { showResult(); }));
    static std::function<void()> until(std::function<void()> function);

    /// Swallows the second click of a double one, which isn't meant for what the first has brought.
    static void skipSecondClick(Object* owner);

private:
    std::string _name;
    Weak<Stage> _game;
    Weak<Stage> _native;
};
