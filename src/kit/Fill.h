#pragma once

#include "display/Shape.h"
#include "kit/BaseUI.h"
#include "kit/Styles.h"

/// A rectangle in a style.
class Fill final : public BaseUI {
public:
    explicit Fill(std::shared_ptr<FillStyle> style);

    const std::shared_ptr<FillStyle>& style() const { return _style; }
    void style(std::shared_ptr<FillStyle> style);

    double width() const override { return _width; }
    double height() const override { return _height; }
    void width(double value) override;
    void height(double value) override;

    Rect contentBounds() const override { return {0, 0, _width, _height}; }

    void update() override;

private:
    std::shared_ptr<FillStyle> _style;
    double _width = 0, _height = 0;
    Ref<Shape> _shape;
    FillStyle _drawn; ///< what the shape shows; the style may be changed by anybody
    Rect _drawnArea;
};
