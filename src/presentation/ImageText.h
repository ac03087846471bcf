#pragma once

#include "display/TextField.h"

/// A text in a plain typeface, as large as it needs.
class ImageText : public TextField {
public:
    static constexpr auto HELVETICA_FONT = "Helvetica";

    ImageText(const std::string& text, const std::string& font, int size, std::uint32_t colour, bool bold = true) :
        TextField(0, 0, text, font, size, colour, bold)
    {
        autoSize(AutoSize::both);
    }

    /// Puts the text in the middle between x and x + width.
    void setAlignCenter(double x, double width) { this->x(x + (width - this->width()) / 2); }
};
