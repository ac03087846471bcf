#pragma once

#include "display/Container.h"

/// Bobs over something that can be chosen.
class ArrowAnimation : public Container {
public:
    ArrowAnimation();
};
