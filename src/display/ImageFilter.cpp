#include "display/ImageFilter.h"

namespace {
/// How much of each pixel is covered, 0 to 1; nothing lies outside.
class Cover {
public:
    explicit Cover(const Bitmap& picture) :
        _width(picture.width()), _height(picture.height()), _values(std::size_t(_width) * _height)
    {
        for (int y = 0; y < _height; ++y)
            for (int x = 0; x < _width; ++x) _values[std::size_t(y) * _width + x] = picture.pixel(x, y)[3] / 255.f;
    }

    float at(Point place) const
    {
        const int left = int(std::floor(place.x)), top = int(std::floor(place.y));
        const auto shareX = float(place.x - left), shareY = float(place.y - top);
        return (get(left, top) * (1 - shareX) + get(left + 1, top) * shareX) * (1 - shareY) +
               (get(left, top + 1) * (1 - shareX) + get(left + 1, top + 1) * shareX) * shareY;
    }

    /// Two passes of half the width each give soft slopes of the full width.
    void blur(double widthX, double widthY)
    {
        for (int pass = 0; pass < 2; ++pass) {
            for (int y = 0; y < _height; ++y) blurLine(&_values[std::size_t(y) * _width], _width, 1, widthX / 2);
            for (int x = 0; x < _width; ++x) blurLine(&_values[x], _height, _width, widthY / 2);
        }
    }

private:
    float get(int x, int y) const
    {
        return x < 0 || y < 0 || x >= _width || y >= _height ? 0 : _values[std::size_t(y) * _width + x];
    }

    /// Gives each value the mean of those around it, also over a width that is no whole number.
    static void blurLine(float* values, int count, int step, double width)
    {
        if (width <= 1) return;
        const double reach = (width + 1) / 2;
        const int whole = int(reach);
        const double share = reach - whole; // of the values at both ends
        std::vector<double> sums(count + 2 * whole + 1);
        double* const before = &sums[whole]; // the sum of all values before each
        for (int i = 0; i < count; ++i) before[i + 1] = before[i] + values[i * step];
        std::fill(before + count + 1, sums.data() + sums.size(), before[count]);
        for (int i = 0; i < count; ++i) {
            const double inside = before[i + whole] - before[i + 1 - whole];
            const double ends = before[i + whole + 1] - before[i + whole] + before[i + 1 - whole] - before[i - whole];
            values[i * step] = float((inside + ends * share) / width);
        }
    }

    int _width, _height;
    std::vector<float> _values;
};

Point way(double distance, double angle)
{
    return {std::cos(degrees(angle)) * distance, std::sin(degrees(angle)) * distance};
}

/// Lays a colour over a pixel without changing the pixel's opacity.
void tint(std::uint8_t* pixel, std::uint32_t rgb, double share)
{
    share = std::clamp(share, 0.0, 1.0);
    for (int i = 0; i < 3; ++i) {
        const double full = (rgb >> (16 - 8 * i) & 255) * pixel[3] / 255.0;
        pixel[i] = std::uint8_t(std::lround(pixel[i] + (full - pixel[i]) * share));
    }
}

template <class F>
void forEachPixel(Bitmap& picture, F change)
{
    for (int y = 0; y < picture.height(); ++y)
        for (int x = 0; x < picture.width(); ++x) change(picture.pixel(x, y), Point{double(x), double(y)});
}

void apply(const ColourMatrix& filter, Bitmap& picture, double)
{
    forEachPixel(picture, [&](std::uint8_t* pixel, Point) {
        if (pixel[3] == 0) return;
        const double alpha = pixel[3] / 255.0;
        const double colour[] = {pixel[0] / alpha, pixel[1] / alpha, pixel[2] / alpha, double(pixel[3])};
        double changed[4];
        for (int i = 0; i < 4; ++i) {
            const double* row = &filter.rows[i * 5];
            const double sum =
                row[0] * colour[0] + row[1] * colour[1] + row[2] * colour[2] + row[3] * colour[3] + row[4];
            changed[i] = std::clamp(sum, 0.0, 255.0);
        }
        for (int i = 0; i < 3; ++i) pixel[i] = std::uint8_t(std::lround(changed[i] * changed[3] / 255));
        pixel[3] = std::uint8_t(std::lround(changed[3]));
    });
}

void apply(const InnerBevel& filter, Bitmap& picture, double scale)
{
    Cover cover(picture);
    cover.blur(filter.blurX * scale, filter.blurY * scale);
    const Point step = way(filter.distance * scale, filter.angle);
    forEachPixel(picture, [&](std::uint8_t* pixel, Point place) {
        const double light = (cover.at(place + step) - cover.at(place - step)) * filter.strength;
        if (light > 0) tint(pixel, filter.highlight, std::min(light, 1.0) * filter.highlightAlpha);
        if (light < 0) tint(pixel, filter.shadow, std::min(-light, 1.0) * filter.shadowAlpha);
    });
}

void apply(const InnerGlow& filter, Bitmap& picture, double scale)
{
    Cover cover(picture);
    cover.blur(filter.blurX * scale, filter.blurY * scale);
    forEachPixel(picture, [&](std::uint8_t* pixel, Point place) {
        tint(pixel, filter.rgb, std::min((1 - cover.at(place)) * filter.strength, 1.0) * filter.alpha);
    });
}

void apply(const DropShadow& filter, Bitmap& picture, double scale)
{
    Cover cover(picture);
    cover.blur(filter.blurX * scale, filter.blurY * scale);
    const Point step = way(filter.distance * scale, filter.angle);
    forEachPixel(picture, [&](std::uint8_t* pixel, Point place) {
        if (pixel[3] == 255) return;
        const double shadow = std::min(cover.at(place - step) * filter.strength, 1.0) * filter.alpha;
        const double seen = shadow * (1 - pixel[3] / 255.0);
        if (seen == 0) return;
        for (int i = 0; i < 3; ++i) pixel[i] = std::uint8_t(pixel[i] + (filter.rgb >> (16 - 8 * i) & 255) * seen + 0.5);
        pixel[3] = std::uint8_t(pixel[3] + 255 * seen + 0.5);
    });
}
}

void applyFilter(const ImageFilter& filter, Bitmap& picture, double scale)
{
    std::visit([&](const auto& kind) { apply(kind, picture, scale); }, filter);
}

double reach(const ImageFilter& filter)
{
    const auto* shadow = std::get_if<DropShadow>(&filter);
    return shadow ? shadow->distance + std::max(shadow->blurX, shadow->blurY) / 2 : 0;
}
