#pragma once

#include "base/Text.h"

/// The size of a view, in points. Its place is the view's own x and y.
struct CGRect {
    double width = 0;
    double height = 0;
    bool operator==(const CGRect&) const = default;

    std::string toString() const { return str("[CGRect width=\"", width, "\" height=\"", height, "\"]"); }
};
