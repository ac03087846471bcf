#pragma once

#include "battle/board/DiamondGrid.h"
#include "battle/board/PuzzleView.h"

/// Lets gems go off, one combo after another, and tells of each. Afterwards the remaining gems know how far to fall.
class BoomController : public Object {
public:
    using Diamonds = std::vector<Ref<PuzzleDiamond>>;

    BoomController(PuzzleView& board, DiamondGrid& diamonds) : _board(board), _diamonds(diamonds) {}

    /// What a check has found.
    void boom(std::vector<Boom> booms);

    /// Special gems, all at once.
    void boomSpecial(const Diamonds& specials);

    Signal<const BoomDiamonds&, const std::string&, Point> signalBoomCombo_NumBoom_Type; ///< a combo begins: its gems,
                                                                                         ///< element and place
    Signal<const Diamonds&> signalAllComboComplete; ///< with the special gems that have appeared
    Signal<> signalSpecialComplete;

private:
    void boomEachCombo();
    void removeBoomAndBoomNext();
    void explode(const BoomDiamonds& cells, const std::string& type, const DiamondData& place);

    PuzzleView& _board;
    DiamondGrid& _diamonds;
    std::vector<Boom> _booms;
    std::size_t _currentCombo = 0;
    Diamonds _specialDiamonds;
};
