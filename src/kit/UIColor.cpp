#include "kit/UIColor.h"

#include "kit/TextureUtils.h"

UIColor* UIColor::initWithColor(std::uint32_t rgb, CGRect size)
{
    _image = addChild(make<Quad>(size.width, size.height, rgb));
    return this;
}

UIColor* UIColor::initWithTexture(Ref<Texture> texture)
{
    TextureUtils::requireSize(texture);
    _pattern = addChild(make<Image>(texture));
    _image = _pattern;
    _invalid = true;
    return this;
}

void UIColor::width(double value)
{
    if (_image) _image->width(value);
    _invalid = true;
}

void UIColor::height(double value)
{
    if (_image) _image->height(value);
    _invalid = true;
}

void UIColor::draw(Renderer& renderer)
{
    if (std::exchange(_invalid, false) && _pattern && _pattern->texture()->repeat())
        TextureUtils::updateRepeatTexture(*_pattern, *_pattern->texture());
    Container::draw(renderer);
}
