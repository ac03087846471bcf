#pragma once

#include "display/ImageFilter.h"

#include <memory>
#include <string>

// The look of the widgets. Styles are shared records: a change to one shows in every widget that was built on it. Who
// wants a variant clones it first.

/// How a text looks.
struct FontStyle {
    static constexpr auto FONT_WEIGHT_BOLD = "bold";
    static constexpr auto FONT_WEIGHT_NORMAL = "normal";

    std::string fontFamily = "Helvetica Neue, Helvetica, Arial, Tahoma"; ///< the first known one is used
    int fontSize = 27;
    std::string fontWeight = FONT_WEIGHT_NORMAL;
    std::uint32_t color = 0x333333;
    bool whiteIcon = true; ///< icons beside this text are white
    bool italic = false;
    bool embeded = false; ///< uses embedFont instead of fontFamily
    std::string embedFont;
    int leading = 0; ///< extra room between lines

    std::shared_ptr<FontStyle> clone() const { return std::make_shared<FontStyle>(*this); }
};

/// A rectangle with round corners in one colour, or in a gradient of two or three from top to bottom.
struct FillStyle {
    static constexpr int NONE = -1;

    double cornerRadius = 0;
    int colorTop = 0xFFFFFF;
    int colorMiddle = NONE;
    int colorBottom = 0xE6E6E6;
    double alphaTop = 1;
    double alphaMiddle = 1;
    double alphaBottom = 1;
    std::vector<ImageFilter> filters;

    /// One colour all over.
    void color(int rgb)
    {
        colorTop = colorBottom = rgb;
        colorMiddle = NONE;
    }
    void alpha(double value) { alphaTop = alphaMiddle = alphaBottom = value; }

    std::shared_ptr<FillStyle> clone() const { return std::make_shared<FillStyle>(*this); }
    bool operator==(const FillStyle&) const = default;
};

struct ButtonStyle {
    int padding = 8; ///< between the text and each edge
    std::shared_ptr<FontStyle> font = std::make_shared<FontStyle>();
    std::shared_ptr<FillStyle> fill = std::make_shared<FillStyle>();

    /// The copy has a font of its own, and a fill of its own: a copy, or a new one with the usual values.
    std::shared_ptr<ButtonStyle> clone(bool cloneFill = true) const;
};
