#pragma once

#include "battle/board/BoomController.h"
#include "battle/board/TouchController.h"
#include "kit/UIViewController.h"

/// The gem board: deals it, lets the player drag a gem, and clears what lines up until nothing does any more. Each
/// combo goes to the turn's steps.
class PuzzleViewController : public UIViewController {
public:
    /// Takes over how long the troop may move a gem. Called once the troop stands.
    void initialize();

    /// Turns every gem of one element into another; "mostelement" stands for the most frequent one. The battle is
    /// frozen meanwhile.
    void changeElementToElement(std::string from, const std::string& to, Done onComplete = {});
    static constexpr std::string_view MOST_ELEMENT = "mostelement";
    bool isChanging() const { return _isChanging; }

    Puzzle getPuzzle() const { return _diamonds.puzzle(); }
    void setPuzzle(const Puzzle& puzzle, Done onComplete = {}); ///< with the same animation as a change of elements

    /// Darkens the board and takes no touches.
    void freezePuzzle(bool value);

    /// Whether a move begins and ends with the finger; a free move switches that off.
    void addDragTimeListener();
    void removeDragTimeListener();

    /// Ends a move at once, wherever the gem is, and lets the board settle.
    void forceStopDragStopTimeMoveAndStartBoom();

    void destroy() override;

protected:
    void loadView() override;

private:
    void firstPuzzleRandom();
    std::string getRandomType() const;
    std::string getMostElement(std::string_view becoming) const;

    void startMove();
    void updateCountDownTime(double seconds);
    void stopMove();

    void boom();
    void addNewDiamonds(const BoomController::Diamonds& specials);
    void startGravity();

    Ref<PuzzleView> _puzzleView;
    Ref<Quad> _puzzleFade;
    DiamondGrid _diamonds;
    std::vector<std::string_view> _availableElements;
    BoomController::Diamonds _specialDiamonds; ///< have appeared in this move and wait to go off
    Ref<TouchController> _touchController;
    Ref<BoomController> _boomController;
    bool _isChanging = false;
    double _maxMovePuzzleTime = 5; ///< seconds
    double _currentCountTime = 0;
    Callback<double> _countDown;
};
