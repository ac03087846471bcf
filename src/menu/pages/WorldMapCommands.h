#pragma once

#include "base/Command.h"

// What the pages ask of the world map beneath them.

/// Fades the whole map in or out.
struct ShowWorldMapCommand : Command {
    explicit ShowWorldMapCommand(bool showWorld) : showWorld(showWorld) {}
    bool showWorld;
};

/// Another page opens: flags and title leave the map.
struct OpenOtherPageCommand : Command {};

/// The pages close: flags and title come back onto the map.
struct ClosePageBacktoWorldCommand : Command {};

/// The world button was pressed on the map: from a land back to the whole world.
struct WorldButtonClickCommand : Command {};
