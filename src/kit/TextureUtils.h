#pragma once

#include "display/Image.h"

/// Pictures that repeat instead of being stretched.
namespace TextureUtils {
/// Lets a repeating texture tile over the image's present size, in its own points, moved right and down by a number
/// of them. Call it again when the size has changed. Throws when the texture has no size.
void updateRepeatTexture(Image& toImage, const Texture& texture, Point uvTranslate = {});

/// An image of a size over which a pattern repeats.
Ref<Image> getRepeatTextureImage(const Bitmap& pattern, int imageWidth, int imageHeight);

/// Throws an error that says so when the texture has no size.
void requireSize(const Texture* texture);
}
