#pragma once

#include "display/Texture.h"

#include <string>

/// Somebody who can be met in the tavern.
struct Hero {
    std::string name;
    Ref<Texture> sign;
    int attack;
};
