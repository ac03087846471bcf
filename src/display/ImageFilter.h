#pragma once

#include "display/Bitmap.h"

#include <array>
#include <variant>

/// Changes the colours: one row for red, green, blue and opacity, each with factors for the four and a number (0 to
/// 255) to add.
struct ColourMatrix {
    std::array<double, 20> rows;
    bool operator==(const ColourMatrix&) const = default;
};

/// Lights the edges inside a picture as if it were raised. The angle, in degrees, points away from the light: with 90
/// the upper edges shine.
struct InnerBevel {
    double distance = 4, angle = 45;
    std::uint32_t highlight = 0xFFFFFF;
    double highlightAlpha = 1;
    std::uint32_t shadow = 0;
    double shadowAlpha = 1;
    double blurX = 4, blurY = 4, strength = 1;
    bool operator==(const InnerBevel&) const = default;
};

/// Colours the edges inside a picture.
struct InnerGlow {
    std::uint32_t rgb = 0xFF0000;
    double alpha = 1, blurX = 6, blurY = 6, strength = 2;
    bool operator==(const InnerGlow&) const = default;
};

/// Lays a shadow below a picture; the angle, in degrees, is where it falls.
struct DropShadow {
    double distance = 4, angle = 45;
    std::uint32_t rgb = 0;
    double alpha = 1, blurX = 4, blurY = 4, strength = 1;
    bool operator==(const DropShadow&) const = default;
};

using ImageFilter = std::variant<ColourMatrix, InnerBevel, InnerGlow, DropShadow>;

/// Changes a picture. The scale is that of the picture: lengths of the filter grow with it.
void applyFilter(const ImageFilter& filter, Bitmap& picture, double scale = 1);

/// How far a filter paints beyond what it is given.
double reach(const ImageFilter& filter);
