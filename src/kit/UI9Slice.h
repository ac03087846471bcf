#pragma once

#include "display/Container.h"
#include "display/Image.h"

/// A panel of any size, put together from pictures: the corners keep their size, what lies between them stretches, or
/// tiles if its texture repeats.
///
///     auto panel = make<UI9Slice>(UI9Slice::THREE_SCALE_VERTICAL);
///     panel->initWithImages({cap, middle, bottom});
///     panel->height(300);
class UI9Slice : public Container {
public:
    enum Type {
        NINE_SCALE,             ///< three rows of three pictures
        THREE_SCALE_HORIZONTAL, ///< left, middle, right; the height is fixed
        THREE_SCALE_VERTICAL,   ///< top, middle, bottom; the width is fixed
    };

    explicit UI9Slice(Type type) : _type(type) {}

    /// Takes the pictures, once. Without a size set before, the panel is as large as they are side by side.
    UI9Slice* initWithImages(std::vector<Ref<Image>> images);

    double width() const override { return _width; }
    double height() const override { return _height; }
    void width(double value) override;
    void height(double value) override;

    /// Not supported: they throw. Set the size instead.
    void scaleX(double) override;
    void scaleY(double) override;

private:
    void updateTexture();

    Type _type;
    double _width = 0, _height = 0;
    double _left = 0, _top = 0, _right = 0, _bottom = 0; ///< the edges that keep their size
    std::vector<Ref<Image>> _images;
};
