#include "kit/CanvasTextureSet.h"

Ref<Texture> CanvasTextureSet::initSubTextureByRect(const std::string& name, const Rect& rect, bool repeat)
{
    Ref<Texture> piece;
    if (repeat) {
        const Bitmap& canvas = canvasTexture->pixels();
        const int density = canvas.density();
        const int width = int(std::ceil(rect.width)) * density, height = int(std::ceil(rect.height)) * density;
        Bitmap pixels(width, height);
        pixels.density(density);
        pixels.copy(canvas, int(rect.x) * density, int(rect.y) * density, width, height, 0, 0);
        piece = Texture::fromBitmap(std::move(pixels));
        piece->repeat(true);
    }
    else {
        piece = Texture::region(canvasTexture, rect);
    }
    _textureByName[name] = piece;
    return piece;
}

Texture* CanvasTextureSet::getSubTextureByName(const std::string& name) const
{
    const auto found = _textureByName.find(name);
    return found == _textureByName.end() ? nullptr : found->second.get();
}

void CanvasTextureSet::destroy()
{
    for (const auto& [name, piece] : std::exchange(_textureByName, {}))
        if (&piece->data() != &canvasTexture->data()) piece->dispose();
    Object::destroy();
}
