#pragma once

#include "battle/Done.h"
#include "display/Container.h"
#include "rules/DiamondData.h"

class PuzzleView;

/// A gem on the board. Its cell changes at once when it moves; the picture follows.
class PuzzleDiamond : public Container {
public:
    PuzzleDiamond(const std::string& element, Cell cell);

    int column;
    int row;
    Cell cell() const { return {column, row}; }

    /// A word of Elements. Another one brings another picture.
    const std::string& element() const { return _element; }
    void element(const std::string& value);

    /// Swaps its place with a neighbour: hops over it, or dives under it.
    void swapToCell(Cell cell);

    /// Cells have emptied below it; startGravity() lets it fall by so many.
    int rowsToFall() const { return _rowsToFall; }
    void removeUnderRow(int rows) { _rowsToFall += rows; }
    void startGravity();

    /// A special gem appears.
    void animateIn();

    /// It bursts, over the board.
    void animateOut(PuzzleView& board);

    /// Turns into another element.
    void scaleChangeDiamond(const std::string& to, Done onComplete);

private:
    std::string _element;
    int _rowsToFall = 0;
    Ref<Node> _diamondImage;
};
