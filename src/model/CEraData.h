#pragma once

#include "model/PlayOrder.h"

#include <string>

/// A world map: episodes and the two buttons that stand among them.
struct CEraData {
    std::string name;
    int colosX = 300; ///< the Colosseum, where duels begin
    int colosY = 375;
    int godX = 324; ///< God Legacy, the way to the event levels
    int godY = 560;
    PlayOrder list; ///< episode ids
};
