#include "battle/board/TouchController.h"

#include "battle/board/PuzzleUtil.h"
#include "presentation/GameSoundManager.h"

using namespace PuzzleUtil;

namespace {
/// Beside each corner of the gem's cell lies a square where the finger may pass on its way to a slanting neighbour.
constexpr double DIV_SANDBOX = ITEM_WIDTH * 0.3;
}

TouchController::TouchController(PuzzleView& board, DiamondGrid& diamonds) : _board(board), _diamonds(diamonds)
{
    board.touchSprite->touched().add(this, [this](const Touch& touch) {
        _currentPoint = touch.position(*_board.touchSprite);
        if (touch.phase == Touch::began && !_currentDiamond)
            pickupDiamondAt(_currentPoint);
        else if (touch.phase == Touch::moved)
            for (const Point passed : touch.way) follow(_board.touchSprite->stageToLocal(passed));
        else if (touch.phase == Touch::ended)
            stopDiamond();
    });
}

void TouchController::pickupDiamondAt(Point point)
{
    _currentDiamond = _diamonds.at(getCellByPoint(point));
    _currentDiamond->alpha(0.5);
    _draggingDiamond = getDiamondImage(_currentDiamond->element());
    _draggingDiamond->alpha(0.5);
    _board.dragDiamondLayer->addChild(_draggingDiamond);
    follow(point);
}

void TouchController::follow(Point point)
{
    if (!_currentDiamond) return; // put down already, while the finger is still there
    _draggingDiamond->moveTo(point.x - ITEM_WIDTH / 2, point.y - ITEM_HEIGHT / 2);
    const Cell to = getCellByPoint(point);
    if (to == _currentDiamond->cell() || isInSandboxes(point)) return;

    GameSoundManager::getInstance().playMoveDiamond();
    if (!std::exchange(_isMoving, true)) signalStartMove.dispatch();
    for (const Cell next : findPath(_currentDiamond->cell(), to)) {
        const Cell from = _currentDiamond->cell();
        const auto other = _diamonds.at(next);
        std::swap(_diamonds.at(from), _diamonds.at(next));
        other->swapToCell(from);
        _currentDiamond->swapToCell(next);
    }
}

bool TouchController::isInSandboxes(Point point) const
{
    const double left = getXByColumn(_currentDiamond->column), top = getYByRow(_currentDiamond->row);
    // How far the point lies outside the cell, and how far inside, along each axis.
    const auto outside = [](double value, double low, double size) {
        return std::max(low - value, value - low - size);
    };
    const double x = outside(point.x, left, ITEM_WIDTH), y = outside(point.y, top, ITEM_HEIGHT);
    const auto beside = [](double out, double in) {
        return out > 0 && out < DIV_SANDBOX && in < 0 && in > -DIV_SANDBOX;
    };
    return beside(x, y) || beside(y, x);
}

void TouchController::dropDiamond()
{
    if (const auto diamond = std::exchange(_currentDiamond, nullptr)) diamond->alpha(1);
    if (const auto picture = std::exchange(_draggingDiamond, nullptr)) picture->destroy();
    _isMoving = false;
}

void TouchController::stopDiamond()
{
    const bool hasMoved = _isMoving;
    dropDiamond();
    if (hasMoved) signalStopMove.dispatch();
}
