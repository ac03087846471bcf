#include "battle/board/PuzzleViewController.h"

void PuzzleViewController::initialize() {}
PuzzleViewController::Puzzle PuzzleViewController::getPuzzle() const
{
    return {};
}
void PuzzleViewController::setPuzzle(const Puzzle& puzzle) {}
void PuzzleViewController::freezePuzzle(bool value) {}
void PuzzleViewController::addDragTimeListener() {}
void PuzzleViewController::removeDragTimeListener() {}
void PuzzleViewController::forceStopDragStopTimeMoveAndStartBoom() {}
void PuzzleViewController::deactive() {}
void PuzzleViewController::loadView() {}
