#pragma once

#include "display/Node.h"
#include "display/Texture.h"

#include <array>
#include <memory>

/// A rectangle of one colour.
class Quad : public Node {
public:
    Quad(double width, double height, std::uint32_t rgb = 0xFFFFFF) : _size{0, 0, width, height}, _colour(rgb) {}

    std::uint32_t colour() const { return _colour; }
    void colour(std::uint32_t rgb) { _colour = rgb; }

    Rect contentBounds() const override { return _size; }

protected:
    void draw(Renderer& renderer) override;

    Rect _size;
    std::uint32_t _colour;
};

/// A picture.
class Image : public Quad {
public:
    explicit Image(Ref<Texture> texture);

    const Ref<Texture>& texture() const { return _texture; }
    void texture(Ref<Texture> texture) { _texture = std::move(texture); } ///< keeps the size
    void readjustSize();                                                  ///< takes the size of the texture

    /// Texture coordinates of the corners: top left, top right, bottom left, bottom right; 0 to 1 is the whole
    /// picture, more repeats a repeating texture.
    std::array<Point, 4> textureCorners() const { return _corners ? *_corners : wholePicture; }
    void textureCorners(const std::array<Point, 4>& corners)
    {
        _corners = std::make_unique<std::array<Point, 4>>(corners);
    }

    /// Repeats the texture over a size instead of stretching it.
    void tile(double width, double height);

protected:
    void draw(Renderer& renderer) override;

private:
    Ref<Texture> _texture;
    static constexpr std::array<Point, 4> wholePicture{{{0, 0}, {1, 0}, {0, 1}, {1, 1}}};
    std::unique_ptr<std::array<Point, 4>> _corners; // null for the whole picture
};
