#include "presentation/Preloader.h"

#include "base/File.h"
#include "base/Settings.h"
#include "base/Trace.h"

void Preloader::preloadInit()
{
    try {
        const Bitmap picture = Bitmap::decode(readFile(settings::asset("kit/CBackground.png")));
        background = addChild(make<Image>(Texture::fromBitmap(picture)));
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
