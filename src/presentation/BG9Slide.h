#pragma once

#include "kit/UI9Slice.h"

/// The framed panel behind most popups: a column 560 points wide, of any height.
///
///     auto panel = make<BG9Slide>(480, nullptr, BG9Slide::WITH_JEWEL_UP)->initWithQuad(150);
class BG9Slide : public Container {
public:
    /// The bars above and below the column.
    enum Border { WITH_JEWEL_UP, WITH_JEWEL_DOWN, UP, DOWN, NONE };

    /// The icon stands on the top edge. With hasQuad the panel begins with an inner panel 150 high.
    explicit BG9Slide(double height, Ref<Image> icon = {}, Border border = NONE, bool hasQuad = false);

    /// Adds an inner panel over the whole width.
    BG9Slide* initWithQuad(int height, double y = 0);

    /// Adds two plain inner panels side by side.
    BG9Slide* initWithDoubleQuad(int height, double y = 10);

    /// Adds a plain inner panel.
    void creatQuad(double x, double y, double width, double height, double alpha = 1);

    /// The column's height. The bars follow only with the next updateBolder().
    double bg_height() const { return bg->height(); }
    void bg_height(double value) { bg->height(value); }
    double bg_width() const { return bg->width(); }

    void updateBolder();

private:
    Border borlder;
    Ref<Container> bgSprite; ///< the column and all inner panels, behind the bars
    Ref<UI9Slice> bg;
    Ref<Image> top, buttom;
};
