#include "battle/board/PuzzleView.h"

#include "battle/board/PuzzleUtil.h"
#include "presentation/Bigasset.h"

using namespace PuzzleUtil;

PuzzleView::PuzzleView() : touchSprite(make<Quad>(PUZZLE_WIDTH, PUZZLE_HEIGHT)) {}

// The bar lies above the finger. At the board's edges it stays where it can be seen.
void PuzzleView::updateCountPosition(Point finger)
{
    constexpr double above = 92, aside = 52;
    _timeoutSprite->moveTo(std::clamp(finger.x, aside, PUZZLE_WIDTH - aside), std::max(above, finger.y));
}

UIView* PuzzleView::initWithFrame(CGRect frame)
{
    const auto squares = addChild(make<Container>());
    for (int column = 0; column < PuzzleSetting::NUM_COLUMN; ++column)
        for (int row = 0; row < PuzzleSetting::NUM_ROW; ++row) {
            const auto square = squares->addChild(
                make<Image>((column + row) % 2 ? Bigasset::battle_chessbg_hard : Bigasset::battle_chessbg_soft));
            square->moveTo(column * ITEM_WIDTH, row * ITEM_HEIGHT);
            square->width(ITEM_WIDTH);
            square->height(ITEM_HEIGHT);
        }
    squares->flatten();

    for (const auto& untouched : {squares, diamondsContainer, dragDiamondLayer, _spacialDiamondLayer})
        untouched->touchable(false);
    addChild(diamondsContainer);
    addChild(_timeoutSprite);
    _timeoutSprite->visible(false);
    touchSprite->alpha(0);
    touchSprite->name("board");
    addChild(touchSprite);
    addChild(dragDiamondLayer);
    addChild(_spacialDiamondLayer);
    return UIView::initWithFrame(frame);
}
