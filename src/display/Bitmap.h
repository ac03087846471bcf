#pragma once

#include "display/Geometry.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// A picture in memory: rows of red, green, blue and opacity, a byte each, with the colours premultiplied.
class Bitmap {
public:
    Bitmap() = default;
    Bitmap(int width, int height);

    /// Decodes a PNG or JPEG. Throws a std::runtime_error that says what is wrong with the data.
    static Bitmap decode(const std::string& data);

    int width() const { return _width; }
    int height() const { return _height; }
    bool empty() const { return _pixels.empty(); }

    /// How many of its pixels lie side by side in a point of the screen. A file says 144 dpi when it is made for dense
    /// screens, with two.
    int density() const { return _density; }
    void density(int value) { _density = value; }

    std::uint8_t* pixel(int x, int y) { return &_pixels[(std::size_t(y) * _width + x) * 4]; }
    const std::uint8_t* pixel(int x, int y) const { return &_pixels[(std::size_t(y) * _width + x) * 4]; }

    void fill(std::uint32_t argb);

    /// Copies a part of another picture over this one; what lies outside either is left out.
    void copy(const Bitmap& source, int sourceX, int sourceY, int width, int height, int x, int y);

    std::string encodePng() const;

private:
    int _width = 0;
    int _height = 0;
    int _density = 1;
    std::vector<std::uint8_t> _pixels;
};
