#include "kit/Fill.h"

namespace {
Paint paint(const FillStyle& style)
{
    const auto stop = [](double place, int colour, double alpha) {
        return Paint::Stop{place, std::uint32_t(colour), alpha};
    };
    const bool solid = style.colorTop == style.colorBottom && style.colorMiddle == FillStyle::NONE &&
                       style.alphaTop == style.alphaBottom && style.alphaTop == style.alphaMiddle;
    if (solid) return Paint::colour(std::uint32_t(style.colorTop), style.alphaTop);
    Paint paint{{stop(0, style.colorTop, style.alphaTop), stop(1, style.colorBottom, style.alphaBottom)}};
    if (style.colorMiddle != FillStyle::NONE)
        paint.stops.insert(paint.stops.begin() + 1, stop(128 / 255.0, style.colorMiddle, style.alphaMiddle));
    return paint;
}
}

Fill::Fill(std::shared_ptr<FillStyle> style) : _style(std::move(style)), _shape(addChild(make<Shape>()))
{
    invalid();
}

void Fill::style(std::shared_ptr<FillStyle> style)
{
    _style = std::move(style);
    invalid();
}

void Fill::width(double value)
{
    if (std::exchange(_width, value) != value) invalid();
}

void Fill::height(double value)
{
    if (std::exchange(_height, value) != value) invalid();
}

void Fill::update()
{
    BaseUI::update();
    if (_drawn == *_style && _drawnArea == contentBounds()) return;
    _drawn = *_style;
    _drawnArea = contentBounds();
    filters(_style->filters);
    _shape->clear();
    _shape->roundedRectangle(_drawnArea, _style->cornerRadius, paint(*_style));
}
