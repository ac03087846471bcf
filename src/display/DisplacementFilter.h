#pragma once

#include "display/Texture.h"

/// Makes what lies below seem to shimmer: each pixel is fetched from a place beside it, as the red of a map says, which
/// repeats in both directions. Several nodes may share one filter.
class DisplacementFilter : public Object {
public:
    DisplacementFilter(Ref<Texture> map, double scaleX, double scaleY) :
        map(std::move(map)), scaleX(scaleX), scaleY(scaleY)
    {
        this->map->repeat(true);
    }

    Ref<Texture> map;
    double scaleX; ///< how much farther right full red fetches than no red; half red shifts nothing
    double scaleY;
    Point offset; ///< where the map lies on the node
};
