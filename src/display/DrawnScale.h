#pragma once

#include "display/Geometry.h"

#include <utility>

/// Finds the scale at which a node is to be drawn into pixels.
///
/// What rests on the screen is drawn for exactly the pixels that it covers. What grows or shrinks keeps its pixels
/// until it rests, so that nothing is drawn anew in every frame of a movement.
class DrawnScale {
public:
    /// Pixels for a point on this screen. What is first seen while it grows is drawn for them.
    inline static double ofScreen = 1;

    /// Told the way to the stage in each frame; returns whether the pixels have to be drawn.
    bool follow(const Matrix& toStage)
    {
        const double now = std::max(std::hypot(toStage.a, toStage.b), std::hypot(toStage.c, toStage.d));
        const double last = std::exchange(_last, now);
        if (_scale != 0 && (now == _scale || now != last)) return false;
        _scale = _scale == 0 ? std::max(now, ofScreen) : now;
        return true;
    }

    /// Forgets the pixels, because the content has changed.
    void reset() { _scale = 0; }

    operator double() const { return _scale; }

private:
    double _scale = 0;
    double _last = 0;
};
