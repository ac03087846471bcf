#pragma once

#include "battle/board/DiamondGrid.h"
#include "battle/board/PuzzleView.h"

/// The gem in the player's hand. Wherever the finger goes, it follows cell by cell, and every gem on its way moves one
/// cell back.
class TouchController : public Object {
public:
    TouchController(PuzzleView& board, DiamondGrid& diamonds);

    Signal<> signalStartMove; ///< the gem has left its cell for the first time
    Signal<> signalStopMove;  ///< it was put down after that

    /// Puts the gem down, wherever the finger is.
    void stopDiamond();

    /// The same, but nobody hears of the end of the move.
    void dropDiamond();

    Point getCurrentPosition() const { return _currentPoint; }

private:
    void pickupDiamondAt(Point point);
    void follow(Point point);
    bool isInSandboxes(Point point) const;

    PuzzleView& _board;
    DiamondGrid& _diamonds;
    Point _currentPoint;
    Ref<PuzzleDiamond> _currentDiamond;
    Ref<Node> _draggingDiamond; ///< its second picture, under the finger
    bool _isMoving = false;
};
