#pragma once

#include "display/Geometry.h"

#include <span>

class Node;

/// One finger (or the mouse) at one moment.
struct Touch {
    enum Phase { began, moved, stationary, ended, hover };
    Phase phase;
    Point stagePosition; ///< device pixels
    Node* target;        ///< the node on which the touch began; it keeps the touch until the end. If it has left the
                         ///< stage, what it lay in takes its place. A node that the hovering mouse leaves hears of it
                         ///< once, with another target or none
    std::span<const Point> way; ///< where a fast finger has been since the last report, the last one here

    /// The position in a node's own coordinates.
    Point position(const Node& space) const;
};

/// The mouse wheel has turned over a node. A listener that uses it says so; otherwise what holds the node hears of it.
struct WheelTurn {
    double steps; ///< away from the player, or back when less than 0
    bool used = false;
};
