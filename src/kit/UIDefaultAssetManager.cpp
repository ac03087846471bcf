#include "kit/UIDefaultAssetManager.h"

#include "display/Shape.h"
#include "display/Snapshot.h"

namespace {
Ref<Texture> halfDisc(double top)
{
    Shape disc;
    disc.circle({5, 5}, 5, Paint::colour(0x000000, 0.5));
    return Texture::fromBitmap(snapshot(disc, {0, top, 10, 5}));
}
}

Ref<Texture> UIDefaultAssetManager::blankTexture()
{
    static const auto texture = Texture::fromBitmap(Bitmap(8, 8));
    return texture;
}

Ref<Texture> UIDefaultAssetManager::topScrubber()
{
    static const auto texture = halfDisc(0);
    return texture;
}

Ref<Texture> UIDefaultAssetManager::bottomScrubber()
{
    static const auto texture = halfDisc(5);
    return texture;
}
