#pragma once

#include "display/Texture.h"

#include <map>
#include <string>

/// One picture on the GPU, cut into named pieces.
///
///     atlas->initSubTextureByRect("btn_red", {0, 600, 197, 93});
///     panel->addChild(make<Image>(atlas->getSubTextureByName("btn_red")));
class CanvasTextureSet : public Object {
public:
    explicit CanvasTextureSet(Bitmap canvas) : canvasTexture(Texture::fromBitmap(std::move(canvas))) {}

    /// Cuts a piece, given in the picture's points. One that repeats gets a texture of its own. A second piece of a
    /// name takes the first one's place; whoever holds that can go on using it.
    Ref<Texture> initSubTextureByRect(const std::string& name, const Rect& rect, bool repeat = false);

    /// Null for an unknown name.
    Texture* getSubTextureByName(const std::string& name) const;

    /// Lets go of the pieces and frees those that repeat. The picture itself stays with whoever shows parts of it.
    void destroy() override;

    /// The whole picture. Give it a way to come back after a lost context (Texture::onRestore) once all is cut, and its
    /// pixels are not kept in memory.
    const Ref<Texture> canvasTexture;

private:
    std::map<std::string, Ref<Texture>> _textureByName;
};
