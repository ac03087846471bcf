#pragma once

#include "display/Container.h"

/// Tells in a page's title bar how many cards the player owns, and how many the bag holds. Red when that is too many.
class BagCounter : public Container {
public:
    BagCounter();
};
