#include "kit/UI9Slice.h"

#include "kit/TextureUtils.h"

#include <stdexcept>

UI9Slice* UI9Slice::initWithImages(std::vector<Ref<Image>> images)
{
    if (!_images.empty()) throw std::logic_error("UI9SliceImage has been initialized, cannot reinit !!! ");
    if (images.size() != (_type == NINE_SCALE ? 9 : 3))
        throw std::invalid_argument("{UI9SliceImage} length of vectorImage is not compatible!!!");
    _images = std::move(images);
    for (const auto& image : _images) addChild(image);

    const auto width = [this](int image) { return _images[image]->width(); };
    const auto height = [this](int image) { return _images[image]->height(); };
    const bool across = _type != THREE_SCALE_VERTICAL, down = _type != THREE_SCALE_HORIZONTAL;
    const int row = _type == NINE_SCALE ? 3 : 1; // from one picture to the one below it
    if (across) _left = width(0), _right = width(2);
    if (down) _top = height(0), _bottom = height(2 * row);
    if (_width == 0) _width = across ? width(0) + width(1) + width(2) : width(0);
    if (_height == 0) _height = down ? height(0) + height(row) + height(2 * row) : height(0);
    updateTexture();
    return this;
}

void UI9Slice::width(double value)
{
    if (_type == THREE_SCALE_VERTICAL) return;
    _width = value;
    updateTexture();
}

void UI9Slice::height(double value)
{
    if (_type == THREE_SCALE_HORIZONTAL) return;
    _height = value;
    updateTexture();
}

void UI9Slice::scaleX(double)
{
    throw std::logic_error("ScaleX is not supported!!!");
}

void UI9Slice::scaleY(double)
{
    throw std::logic_error("ScaleY is not supported!!!");
}

void UI9Slice::updateTexture()
{
    const bool across = _type != THREE_SCALE_VERTICAL, down = _type != THREE_SCALE_HORIZONTAL;
    const double middleWidth = _width - _left - _right, middleHeight = _height - _top - _bottom;
    for (std::size_t i = 0; i < _images.size(); ++i) {
        Image& image = *_images[i];
        const std::size_t column = across ? i % 3 : 0, row = _type == NINE_SCALE ? i / 3 : down ? i : 0;
        const bool stretchesAcross = across && column == 1, stretchesDown = down && row == 1;
        if (column > 0) image.x(column == 1 ? _left : _width - _right);
        if (row > 0) image.y(row == 1 ? _top : _height - _bottom);
        if (!stretchesAcross && !stretchesDown) continue;

        // A panel smaller than its edges has no middle.
        image.visible((!stretchesAcross || middleWidth > 0) && (!stretchesDown || middleHeight > 0));
        if (!image.visible()) continue;
        if (stretchesAcross) image.width(middleWidth);
        if (stretchesDown) image.height(middleHeight);
        if (image.texture()->repeat()) TextureUtils::updateRepeatTexture(image, *image.texture());
    }
}
