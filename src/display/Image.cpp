#include "display/Image.h"

#include "display/Renderer.h"

namespace {
std::array<Corner, 4> around(const Rect& area, const std::array<Point, 4>& texture, std::uint32_t tint)
{
    const float left = float(area.x), top = float(area.y), right = float(area.right()), bottom = float(area.bottom());
    const auto corner = [&](float x, float y, Point t) { return Corner{x, y, float(t.x), float(t.y), tint}; };
    return {corner(left, top, texture[0]), corner(right, top, texture[1]), corner(right, bottom, texture[3]),
            corner(left, bottom, texture[2])};
}
}

void Quad::draw(Renderer& renderer)
{
    renderer.quad(nullptr, around(_size, {}, _colour | 0xFF000000));
}

Image::Image(Ref<Texture> texture) : Quad(0, 0), _texture(std::move(texture))
{
    readjustSize();
}

void Image::readjustSize()
{
    _size = _texture ? Rect{0, 0, _texture->width(), _texture->height()} : Rect{};
}

void Image::tile(double width, double height)
{
    _size = {0, 0, width, height};
    _texture->repeat(true);
    const double u = width / _texture->width(), v = height / _texture->height();
    _corners = {{{0, 0}, {u, 0}, {0, v}, {u, v}}};
}

void Image::draw(Renderer& renderer)
{
    if (_texture) renderer.quad(_texture, around(_size, _corners, _colour | 0xFF000000));
}
