#pragma once

#include "display/Geometry.h"
#include "kit/CGRect.h"

#include <string_view>

/// Every screen is designed for one frame; this is where that frame lies on the device's screen.
class MainScreen {
public:
    static constexpr CGRect FRAME_FIX{640, 960};

    static constexpr std::string_view SCREEN_iPHONE = "screeniphone";        ///< the frame fills the screen
    static constexpr std::string_view SCREEN_FIX_WIDTH = "screenfixwidth";   ///< taller: room above and below
    static constexpr std::string_view SCREEN_FIX_HEIGHT = "screenfixheight"; ///< wider: room at the sides

    /// Fits the frame into the screen, whose size is given in points. Runs once, before the first screen is made.
    static void fit(CGRect screen);

    static inline std::string_view screenType;
    static inline double scale = 1;
    static inline Rect gameRectangle; ///< in points of the screen
};
