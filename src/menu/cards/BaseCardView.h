#pragma once

#include "kit/UIScrollView.h"

/// The places of a card grid: five in a row, on a list that scrolls.
class BaseCardView : public UIScrollView {
public:
    /// Makes the first place the next one.
    virtual void clearCard();

    void updateContainer() override;

protected:
    static constexpr double rowHeight = 142;

    /// The top left corner of a place, counted row by row.
    static Point place(int index);

    /// Shows what has come near the visible area, and hides what has left it.
    virtual void showItemInArea() {}

    void moving() override;
    double getMagnitude() override;

    int nowCardIndex = 0;           ///< icons so far, which is the next one's place
    double containerHeight = 0;     ///< where the last icon begins, and a little more
    double lastContainerY = unseen; ///< the position at which the visible icons were chosen

    static constexpr double unseen = -10000;
};
