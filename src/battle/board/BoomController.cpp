#include "battle/board/BoomController.h"

#include "battle/GameTimePossitionEnum.h"
#include "battle/board/PuzzleUtil.h"
#include "model/Elements.h"

using namespace PuzzleUtil;

namespace {
constexpr Seconds removal = 2 * GameTimePossitionEnum::ANIMATE_OUT_TIME;
constexpr Seconds specialAppears = 440ms;

/// The cells that a special gem takes with it.
bool reaches(const PuzzleDiamond& special, Cell cell)
{
    if (special.element() == Elements::SPECIAL_ROW) return cell.row == special.row;
    if (special.element() == Elements::SPECIAL_COLUMN) return cell.column == special.column;
    return std::abs(cell.column - special.column) <= 1 && std::abs(cell.row - special.row) <= 1;
}
}

void BoomController::boom(std::vector<Boom> booms)
{
    _booms = std::move(booms);
    _currentCombo = 0;
    _specialDiamonds.clear();
    boomEachCombo();
}

void BoomController::boomEachCombo()
{
    if (_currentCombo == _booms.size()) {
        _diamonds.compact();
        return signalAllComboComplete.dispatch(std::exchange(_specialDiamonds, {}));
    }
    const auto& cells = _booms[_currentCombo].cells;
    explode(cells, cells.front().type, cells[(cells.size() - 1) / 2]);
    after(removal, this, [this] { removeBoomAndBoomNext(); });
}

// The middle of the combo is where its number appears.
void BoomController::explode(const BoomDiamonds& cells, const std::string& type, const DiamondData& place)
{
    for (const auto& cell : cells) _diamonds.at({cell.column, cell.row})->animateOut(_board);
    signalBoomCombo_NumBoom_Type.dispatch(
        cells, type, {getXByColumn(place.column) + ITEM_WIDTH / 2, getYByRow(place.row) + ITEM_WIDTH / 2});
}

void BoomController::removeBoomAndBoomNext()
{
    const auto& [cells, special] = _booms[_currentCombo++];
    for (const auto& data : cells) {
        const Cell cell{data.column, data.row};
        const auto diamond = _diamonds.at(cell);
        if (special && cell == Cell{special->column, special->row}) {
            const auto gem = make<PuzzleDiamond>(special->type, cell);
            gem->removeUnderRow(diamond->rowsToFall());
            gem->animateIn();
            _board.diamondsContainer->addChild(gem);
            _diamonds.at(cell) = gem;
            _specialDiamonds.push_back(gem);
        }
        else
            _diamonds.empty(cell);
        diamond->destroy();
    }
    if (special)
        after(specialAppears, this, [this] { boomEachCombo(); });
    else
        boomEachCombo();
}

void BoomController::boomSpecial(const Diamonds& specials)
{
    BoomDiamonds blast;
    for (const auto& column : _diamonds)
        for (const auto& gem : column)
            if (std::ranges::any_of(specials, [&gem](const auto& special) { return reaches(*special, gem->cell()); }))
                blast.push_back({gem->column, gem->row, gem->element()});
    if (blast.empty()) return signalSpecialComplete.dispatch();

    const auto& first = *specials.front();
    explode(blast, std::string(Elements::SPECIAL), {first.column, first.row, first.element()});
    after(removal, this, [this, blast] {
        for (const auto& data : blast) {
            const Cell cell{data.column, data.row};
            const auto diamond = _diamonds.at(cell);
            _diamonds.empty(cell);
            diamond->destroy();
        }
        _diamonds.compact();
        signalSpecialComplete.dispatch();
    });
}
