#include "kit/UIScreen.h"

#include "base/Trace.h"
#include "display/DrawnScale.h"

#include <cmath>

CGRect UIScreen::applicationFrame()
{
    const bool sideways = _orientation == "rotatedLeft" || _orientation == "rotatedRight";
    return sideways ? CGRect{_device.height, _device.width} : _device;
}

void UIScreen::initDeviceFrame(double portrait, double landscape, double scale, bool autoRotatationIsSupported)
{
    _autoRotatationIsSupported = autoRotatationIsSupported;
    if (!autoRotatationIsSupported) _orientation = "default";
    _device = {std::trunc(portrait), std::trunc(landscape)};
    _scale = scale;
    DrawnScale::ofScreen = scale;
}

void UIScreen::setOrientation(const std::string& orientation)
{
    trace("Orientation is changed to ", orientation);
    _orientation = orientation;
}
