#include "kit/CanvasTextureSet.h"

Ref<Texture> CanvasTextureSet::initSubTextureByRect(const std::string& name, const Rect& rect, bool repeat)
{
    Ref<Texture> piece;
    if (repeat) {
        const int width = int(std::ceil(rect.width)), height = int(std::ceil(rect.height));
        Bitmap pixels(width, height);
        pixels.copy(canvasTexture->pixels(), int(rect.x), int(rect.y), width, height, 0, 0);
        piece = Texture::fromBitmap(pixels);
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
