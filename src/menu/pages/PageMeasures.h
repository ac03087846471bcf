#pragma once

#include "kit/MainScreen.h"

/// The menu's measures, in points: what lies around a page, and the room that stays for it.
struct PageMeasures {
    static constexpr double HEAD_HEIGHT = 147;          ///< the status bar
    static constexpr double HEAD_WITH_NAV_HEIGHT = 205; ///< with a title bar below it
    static constexpr double BOTTOM_HEIGHT = 142;        ///< the bottom menu
    static constexpr double NAV_HEIGHT = 138;

    /// The room for a page, without and with a title bar.
    static constexpr CGRect PAGE_RECT{MainScreen::FRAME_FIX.width,
                                      MainScreen::FRAME_FIX.height - HEAD_HEIGHT - BOTTOM_HEIGHT};
    static constexpr CGRect PAGE_RECT_WITHNAV{MainScreen::FRAME_FIX.width,
                                              MainScreen::FRAME_FIX.height - HEAD_WITH_NAV_HEIGHT - BOTTOM_HEIGHT};
};
