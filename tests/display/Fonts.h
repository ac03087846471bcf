#pragma once

#include "display/FontBook.h"

/// Fonts as the game has them, straight from the system.
inline void useFonts()
{
    static const bool once = [] {
        const std::string folder = "/usr/share/fonts/truetype/";
        fontBook::add("Latin", folder + "lato/Lato-Medium.ttf");
        fontBook::add("Latin", folder + "lato/Lato-Black.ttf", true);
        fontBook::add("Thai", folder + "tlwg/Loma.ttf");
        fontBook::add("Others", folder + "dejavu/DejaVuSans.ttf");
        fontBook::lenders({"Thai", "Others"});
        return true;
    }();
    static_cast<void>(once);
}
