#pragma once

#include "kit/CGRect.h"

/// The screen as the game sees it: 640 points wide, whatever the device.
class UIScreen {
public:
    /// Device pixels per point.
    static double scale() { return _scale; }

    /// The size for a view that fills the screen, in points.
    static CGRect applicationFrame();

    static const std::string& orientation() { return _orientation; }
    static bool autoRotatationIsSupported() { return _autoRotatationIsSupported; }

    /// Set by the application's start. The sides are cut to whole points.
    static void initDeviceFrame(double portrait, double landscape, double scale = 1,
                                bool autoRotatationIsSupported = false);
    static void setOrientation(const std::string& orientation);

private:
    inline static CGRect _device{640, 920};
    inline static double _scale = 1;
    inline static std::string _orientation = "default";
    inline static bool _autoRotatationIsSupported = false;
};
