#pragma once

#include "display/Container.h"

/// A red ball with the number of things that wait for the player.
class CountBadge : public Container {
public:
    explicit CountBadge(int count);
};
