/*
 * Draws a rectangle in one colour or with a texture, always with full alpha in the tint; an image
 * takes its size from its texture until tile() sets another.
 */
#include "display/Image.h"

#include "display/Renderer.h"

void Quad::draw(Renderer& renderer)
{
    renderer.rectangle(nullptr, _size, _colour | 0xFF000000);
}

Image::Image(Ref<Texture> texture) : Quad(0, 0), _texture(std::move(texture))
{
    readjustSize();
}

void Image::readjustSize()
{
    _size = _texture ? Rect{0, 0, _texture->width(), _texture->height()} : Rect{};
}

// Needs a texture, and sets repeating on the texture itself, which other images may share. A width
// of 250 over a texture of 100 gives u = 2.5.
void Image::tile(double width, double height)
{
    _size = {0, 0, width, height};
    _texture->repeat(true);
    const double u = width / _texture->width(), v = height / _texture->height();
    textureCorners({{{0, 0}, {u, 0}, {0, v}, {u, v}}});
}

void Image::draw(Renderer& renderer)
{
    if (!_texture) return;
    const std::uint32_t tint = _colour | 0xFF000000;
    if (!_corners) return renderer.rectangle(_texture, _size, tint);
    const float left = float(_size.x), top = float(_size.y);
    const float right = float(_size.right()), bottom = float(_size.bottom());
    const auto corner = [&](float x, float y, Point place) {
        return Corner{x, y, float(place.x), float(place.y), tint};
    };
    // Corners are stored row by row, but the quad takes them going round.
    const auto& [topLeft, topRight, bottomLeft, bottomRight] = *_corners;
    renderer.quad(_texture, {corner(left, top, topLeft), corner(right, top, topRight),
                             corner(right, bottom, bottomRight), corner(left, bottom, bottomLeft)});
}
