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

private:
    std::string _name;
    Weak<Stage> _game;
    Weak<Stage> _native;
};
