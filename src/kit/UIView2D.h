#pragma once

#include "display/Container.h"

/// What a view shows on the layer above the game. It follows the view, and overlays lie over each other as their views
/// do.
class UIView2D : public Container {
public:
    /// How many overlays were drawn in this frame; the window counts anew in each.
    inline static std::size_t count = 0;

    /// Takes the next place on its layer.
    void updateIndexing();
};
