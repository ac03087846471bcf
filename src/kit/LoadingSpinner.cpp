#include "kit/LoadingSpinner.h"

#include "display/Shape.h"

LoadingSpinner::LoadingSpinner(std::uint32_t color, int slices, int cradius, int size, int length) :
    _turning(65ms, this, [this, slices] { rotation(std::fmod(rotation() + degrees(360.0 / slices), degrees(360))); })
{
    const double step = degrees(360 / slices);
    for (int i = slices - 1; i >= 0; --i) {
        const auto slice = addChild(make<Shape>());
        slice->roundedRectangle({-1, 0, double(size), double(length)}, size / 2.0, Paint::colour(color));
        slice->alpha(std::max(0.2, 1 - 0.1 * i));
        slice->rotation(-i * step);
        slice->moveTo(std::sin(i * step) * cradius, std::cos(i * step) * cradius);
    }
}

void LoadingSpinner::initStage()
{
    _turning.start();
    BaseUI::initStage();
}

void LoadingSpinner::removeFromStage()
{
    _turning.stop();
    BaseUI::removeFromStage();
}
