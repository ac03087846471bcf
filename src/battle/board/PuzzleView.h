#pragma once

#include "battle/board/TimeoutSprite.h"
#include "kit/UIView.h"

/// The board on the screen, from back to front: the squares, the gems, the countdown, a layer that takes the touches,
/// the gem in the hand, and the blasts of special gems.
class PuzzleView : public UIView {
public:
    UIView* initWithFrame(CGRect frame) override;

    const Ref<Container> diamondsContainer = make<Container>();
    const Ref<Quad> touchSprite;
    const Ref<Container> dragDiamondLayer = make<Container>();

    void addSpacialDiamond(Ref<Node> blast) { _spacialDiamondLayer->addChild(std::move(blast)); }

    /// The bar of a move that has a limit.
    void startCountDown() { _timeoutSprite->visible(true); }
    void updateCount(double elapsed, double limit)
    {
        _timeoutSprite->updatePercent(std::max(0.0, 1 - elapsed / limit));
    }
    void updateCountPosition(Point finger);
    void stopCountDown() { _timeoutSprite->visible(false); }

    void freeze() { touchable(false); }
    void unfreeze() { touchable(true); }

    PuzzleView();

private:
    const Ref<TimeoutSprite> _timeoutSprite = make<TimeoutSprite>();
    const Ref<Container> _spacialDiamondLayer = make<Container>();
};
