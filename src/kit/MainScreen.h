#pragma once

#include "display/Geometry.h"
#include "kit/CGRect.h"

#include <algorithm>
#include <limits>
#include <string_view>

/// The frame in which every screen of the game is laid out, and where it lies in this device's window.
class MainScreen {
public:
    static constexpr CGRect FRAME_FIX{640, 960};

    static constexpr std::string_view SCREEN_iPHONE = "screeniphone";        ///< the frame fills the window
    static constexpr std::string_view SCREEN_FIX_WIDTH = "screenfixwidth";   ///< free bars above and below
    static constexpr std::string_view SCREEN_FIX_HEIGHT = "screenfixheight"; ///< free bars left and right

    /// Fits the frame into the window, before the first screen is made.
    static void fit(CGRect window);

    /// Device pixels for a point of the frame in a window of this size. Whatever lies above the game grows by it, too.
    static double scaleIn(const Rect& window)
    {
        return std::min(window.width / FRAME_FIX.width, window.height / FRAME_FIX.height);
    }

    /// How many times larger the frame is shown in this window than in the one that the game began in, in pixels.
    static double growth(const Rect& window);

    static std::string_view screenType() { return _screenType; }
    static double scale() { return _scale; } ///< window points for a point of the frame
    static Rect gameRectangle() { return _gameRectangle; }

private:
    static inline std::string_view _screenType;
    static inline double _scale = std::numeric_limits<double>::quiet_NaN();
    static inline Rect _gameRectangle;
};
