#include "battle/board/PuzzleDiamond.h"

#include "base/Timeline.h"
#include "battle/GameTimePossitionEnum.h"
#include "battle/board/PuzzleUtil.h"
#include "battle/board/PuzzleView.h"
#include "model/Elements.h"
#include "presentation/GameAssetManager.h"
#include "presentation/GameSoundManager.h"
#include "presentation/MovieSkeinController.h"

using namespace PuzzleUtil;

namespace {
constexpr Seconds TIME_TO_MOVE = 0.1s;
constexpr double DIV_OUT = 30; ///< how far a swapped gem swerves
}

PuzzleDiamond::PuzzleDiamond(const std::string& element, Cell cell) : column(cell.column), row(cell.row)
{
    moveTo(getXByColumn(column), getYByRow(row));
    this->element(element);
}

void PuzzleDiamond::element(const std::string& value)
{
    if (_diamondImage) _diamondImage->destroy();
    _element = value;
    _diamondImage = getDiamondImage(value);
    if (!_diamondImage) return;
    const Rect size = _diamondImage->contentBounds();
    _diamondImage->pivot(size.width / 2, size.height / 2);
    _diamondImage->moveTo(size.width / 2, size.height / 2);
    addChild(_diamondImage);
}

void PuzzleDiamond::swapToCell(Cell cell)
{
    stopTweens(this);
    if (parent()) parent()->addChild(this);
    moveTo(getXByColumn(column), getYByRow(row));

    const double toX = getXByColumn(cell.column), toY = getYByRow(cell.row);
    const int right = cell.column - column, up = cell.row - row;
    const auto swerve = [this](Property property, double from, double by) {
        const auto way = timeline(this);
        way->append(this, TIME_TO_MOVE / 2).to(property, from + by).ease(ease::sineOut);
        way->append(this, TIME_TO_MOVE / 2).to(property, from).ease(ease::sineIn);
    };
    if (right && up) {
        const bool falling = right * up < 0; // from the upper left to the lower right, or back
        tween(this, TIME_TO_MOVE).to(prop::x, toX).ease(falling ? ease::linear : ease::expoIn);
        tween(this, TIME_TO_MOVE).to(prop::y, toY).ease(falling ? ease::expoIn : ease::linear);
    }
    else if (right) {
        tween(this, TIME_TO_MOVE).to(prop::x, toX).ease(ease::linear);
        swerve(prop::y, y(), right > 0 ? -DIV_OUT : DIV_OUT);
    }
    else {
        tween(this, TIME_TO_MOVE).to(prop::y, toY).ease(ease::linear);
        swerve(prop::x, x(), up > 0 ? -DIV_OUT : DIV_OUT);
    }
    column = cell.column;
    row = cell.row;
}

void PuzzleDiamond::startGravity()
{
    if (_rowsToFall == 0) return;
    row -= _rowsToFall;
    tween(this, std::exchange(_rowsToFall, 0) * GameTimePossitionEnum::ANIMATE_FALL_TIME_PER_CELL)
        .to(prop::y, getYByRow(row))
        .ease(ease::sineOut);
}

void PuzzleDiamond::animateIn()
{
    _diamondImage->scale(2);
    _diamondImage->alpha(0);
    tween(_diamondImage, 0.15s).to(prop::scale, 1).to(prop::alpha, 1).ease(ease::bounceOut);
}

void PuzzleDiamond::animateOut(PuzzleView& board)
{
    auto& sounds = GameSoundManager::getInstance();
    const bool isRow = _element == Elements::SPECIAL_ROW, isColumn = _element == Elements::SPECIAL_COLUMN;
    const bool isPlus = _element == Elements::SPECIAL_PLUS;
    const auto burst = GameAssetManager::getInstance().getBoomMovieByElement(_element);
    if (isColumn || isRow)
        sounds.playSparkGem();
    else
        sounds.playDiamond();
    if (burst) {
        burst->scale(isColumn ? 2.1 : isRow ? 2.57 : isPlus ? 4.5 : 1.5);
        if (isColumn)
            burst->moveTo(x() + 50, 0);
        else if (isRow)
            burst->moveTo(0, y() + 50);
        else if (isPlus)
            burst->moveTo(x() + 50, y() + 60);
        else
            burst->moveTo(x() - 50, y() - 50);
        if (isColumn || isRow || isPlus)
            board.addSpacialDiamond(burst);
        else
            board.addChild(burst);
        make<MovieSkeinController>(burst)->playOnce();
    }

    const auto fading = std::exchange(_diamondImage, nullptr);
    if (!fading) return;
    fading->blendMode(blend::add);
    tween(fading, GameTimePossitionEnum::ANIMATE_OUT_TIME)
        .to(prop::scale, 2)
        .to(prop::alpha, 0.1)
        .ease(ease::sineOut)
        .then(fading, [picture = fading.get()] { picture->destroy(); });
}

void PuzzleDiamond::scaleChangeDiamond(const std::string& to, Done onComplete)
{
    tween(this, 0.5s).to(prop::scale, 1.3).to(prop::alpha, 0.5).ease(ease::quintIn).then(this, [this, to, onComplete] {
        element(to);
        tween(this, 0.5s).to(prop::scale, 1).to(prop::alpha, 1).ease(ease::quintOut).then(this, onComplete);
    });
}
