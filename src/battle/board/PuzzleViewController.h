#pragma once

#include "battle/Done.h"
#include "kit/UIViewController.h"
#include "rules/PuzzleSetting.h"

#include <array>

/// The gem board: fills it, lets the player drag a gem, and clears what lines up until nothing does any more. Each
/// combo goes to the turn's steps.
class PuzzleViewController : public UIViewController {
public:
    /// The gems' elements by column and row.
    using Puzzle = std::array<std::array<std::string, PuzzleSetting::NUM_ROW>, PuzzleSetting::NUM_COLUMN>;

    /// Takes over how long the troop may move a gem. Called once all parts of the battle stand.
    void initialize();

    /// Turns every gem of one element into another; "mostelement" stands for the most frequent one. The battle is
    /// frozen meanwhile.
    void changeElementToElement(const std::string& from, const std::string& to, Done onComplete = {});

    Puzzle getPuzzle() const;
    void setPuzzle(const Puzzle& puzzle); ///< with the same animation as a change of elements

    /// Darkens the board and takes no touches.
    void freezePuzzle(bool value);

    /// Whether a move begins and ends with the finger; a free move switches that off.
    void addDragTimeListener();
    void removeDragTimeListener();

    /// Ends a move at once, wherever the gem is, and lets the board settle.
    void forceStopDragStopTimeMoveAndStartBoom();

    void deactive();

protected:
    void loadView() override;
};
