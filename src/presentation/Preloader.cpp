#include "presentation/Preloader.h"

#include "base/Trace.h"
#include "display/PictureLoad.h"

void Preloader::preloadInit()
{
    try {
        background = addChild(make<Image>(Texture::fromBitmap(readPicture("kit/CBackground.png"))));
    }
    catch (const std::exception& error) {
        trace("The game starts without its splash: ", error.what());
    }
}

void Preloader::destroy()
{
    if (background) background->texture()->dispose();
    background = nullptr;
    UIAssetPreloader::destroy();
}
