#pragma once

#include "display/Container.h"
#include "display/Image.h"
#include "kit/CGRect.h"

/// What fills a view's background: one colour, or a picture that repeats.
///
///     view->background(make<UIColor>()->initWithColor(0x1A2440));
class UIColor final : public Container {
public:
    UIColor* initWithColor(std::uint32_t rgb, CGRect size = {1, 1});

    /// A texture that repeats is tiled, any other stretched. Throws when it has no size.
    UIColor* initWithTexture(Ref<Texture> texture);

    /// The quad or the picture.
    Quad* image() const { return _image; }

    using Container::height;
    using Container::width;
    void width(double value) override;
    void height(double value) override;

protected:
    void draw(Renderer& renderer) override;

private:
    Ref<Quad> _image;
    Ref<Image> _pattern; ///< the same, when it is a picture
    bool _invalid = false;
};
