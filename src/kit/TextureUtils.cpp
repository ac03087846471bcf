#include "kit/TextureUtils.h"

#include <stdexcept>

void TextureUtils::requireSize(const Texture* texture)
{
    if (!texture || texture->width() == 0 || texture->height() == 0)
        throw std::invalid_argument("The texture must have a size; an uploaded picture and a region of one have it.");
}

void TextureUtils::updateRepeatTexture(Image& toImage, const Texture& texture, Point uvTranslate)
{
    requireSize(&texture);
    const double u = toImage.width() / texture.width(), v = toImage.height() / texture.height();
    const double left = -uvTranslate.x / texture.width(), top = -uvTranslate.y / texture.height();
    toImage.textureCorners({{{left, top}, {left + u, top}, {left, top + v}, {left + u, top + v}}});
}

Ref<Image> TextureUtils::getRepeatTextureImage(const Bitmap& pattern, int imageWidth, int imageHeight)
{
    const auto texture = Texture::fromBitmap(pattern);
    texture->repeat(true);
    auto image = make<Image>(texture);
    image->width(imageWidth);
    image->height(imageHeight);
    updateRepeatTexture(*image, *texture);
    return image;
}
