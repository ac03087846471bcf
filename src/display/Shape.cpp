#include "display/Shape.h"

#include "display/Renderer.h"

#include <cairo.h>

namespace {
// Cairo's pixels hold blue first and ours red first, so it is told the colours with the two changed over.
void setStop(cairo_pattern_t* pattern, const Paint::Stop& stop)
{
    cairo_pattern_add_color_stop_rgba(pattern, stop.place, (stop.rgb & 255) / 255.0, (stop.rgb >> 8 & 255) / 255.0,
                                      (stop.rgb >> 16 & 255) / 255.0, stop.alpha);
}

void outline(cairo_t* cairo, const Rect& area, double radius)
{
    radius = std::min({radius, area.width / 2, area.height / 2});
    if (radius <= 0) return cairo_rectangle(cairo, area.x, area.y, area.width, area.height);
    const double quarter = degrees(90);
    cairo_new_sub_path(cairo);
    cairo_arc(cairo, area.right() - radius, area.y + radius, radius, -quarter, 0);
    cairo_arc(cairo, area.right() - radius, area.bottom() - radius, radius, 0, quarter);
    cairo_arc(cairo, area.x + radius, area.bottom() - radius, radius, quarter, 2 * quarter);
    cairo_arc(cairo, area.x + radius, area.y + radius, radius, 2 * quarter, 3 * quarter);
    cairo_close_path(cairo);
}
}

Rect Shape::Figure::reach() const
{
    const double rim = paint.stroke / 2;
    return {area.x - rim, area.y - rim, area.width + 2 * rim, area.height + 2 * rim};
}

bool Shape::Figure::plain() const
{
    return points.empty() && radius == 0 && paint.stroke == 0 && paint.stops.size() == 1;
}

void Shape::clear()
{
    _figures.clear();
    _picture = nullptr;
    _scale.reset();
}

void Shape::add(Figure figure)
{
    if (figure.paint.stops.empty()) return;
    _figures.push_back(std::move(figure));
    _scale.reset();
}

void Shape::roundedRectangle(const Rect& area, double radius, Paint paint)
{
    if (!area.empty()) add({area, radius, {}, std::move(paint)});
}

void Shape::circle(Point centre, double radius, Paint paint)
{
    roundedRectangle({centre.x - radius, centre.y - radius, 2 * radius, 2 * radius}, radius, std::move(paint));
}

void Shape::line(std::vector<Point> points, Paint paint)
{
    if (points.empty()) return;
    const auto [left, right] =
        std::minmax_element(points.begin(), points.end(), [](Point a, Point b) { return a.x < b.x; });
    const auto [top, bottom] =
        std::minmax_element(points.begin(), points.end(), [](Point a, Point b) { return a.y < b.y; });
    const Rect area{left->x, top->y, right->x - left->x, bottom->y - top->y};
    add({area, 0, std::move(points), std::move(paint)});
}

Rect Shape::contentBounds() const
{
    Rect all;
    for (const auto& figure : _figures) all = all.united(figure.reach());
    return all;
}

void Shape::paintPicture()
{
    // Whole pixels with an empty rim, which keeps the edges smooth when the shape is turned.
    const Rect bounds = contentBounds();
    const double left = std::floor(bounds.x * _scale) - 1, top = std::floor(bounds.y * _scale) - 1;
    const int width = int(std::ceil(bounds.right() * _scale) - left) + 1;
    const int height = int(std::ceil(bounds.bottom() * _scale) - top) + 1;
    _pictureArea = {left / _scale, top / _scale, width / _scale, height / _scale};

    Bitmap bitmap(width, height);
    cairo_surface_t* surface =
        cairo_image_surface_create_for_data(bitmap.pixel(0, 0), CAIRO_FORMAT_ARGB32, width, height, width * 4);
    cairo_t* cairo = cairo_create(surface);
    cairo_translate(cairo, -left, -top);
    cairo_scale(cairo, _scale, _scale);
    cairo_set_line_cap(cairo, CAIRO_LINE_CAP_ROUND);
    cairo_set_line_join(cairo, CAIRO_LINE_JOIN_ROUND);
    for (const auto& [area, radius, points, paint] : _figures) {
        if (points.empty()) outline(cairo, area, radius);
        for (const Point point : points) cairo_line_to(cairo, point.x, point.y);
        cairo_pattern_t* pattern = cairo_pattern_create_linear(0, area.y, 0, area.bottom());
        for (const auto& stop : paint.stops) setStop(pattern, stop);
        cairo_set_source(cairo, pattern);
        cairo_set_line_width(cairo, paint.stroke);
        paint.stroke > 0 ? cairo_stroke(cairo) : cairo_fill(cairo);
        cairo_pattern_destroy(pattern);
    }
    cairo_destroy(cairo);
    cairo_surface_destroy(surface);
    _picture = Texture::fromBitmap(std::move(bitmap));
}

void Shape::draw(Renderer& renderer)
{
    // Plain rectangles, such as the dim behind an alert, need no picture.
    if (std::all_of(_figures.begin(), _figures.end(), [](const Figure& figure) { return figure.plain(); })) {
        for (const auto& figure : _figures) {
            const auto& [place, rgb, alpha] = figure.paint.stops.front();
            renderer.rectangle(nullptr, figure.area, std::uint32_t(std::lround(alpha * 255)) << 24 | rgb);
        }
        return;
    }
    if (_scale.follow(renderer.toStage())) paintPicture();
    renderer.rectangle(_picture, _pictureArea);
}
