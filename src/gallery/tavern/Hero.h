#pragma once

#include <string>

/// Somebody who can be met in the tavern.
struct Hero {
    std::string name;
    std::string element; ///< fire, water, forest, light or dark
    int attack;
    bool operator==(const Hero&) const = default;
};
