#include "display/Stage.h"
#include "gallery/GalleryPage.h"
#include "presentation/Preloader.h"

namespace {
void fill(Container& page)
{
    page.addChild(gallery::button("Show it for two seconds", {32, 0, 576, 64}, &page, [] {
        if (UIAssetPreloader::getInstance()) return;
        const auto splash = Stage::native()->addChild(make<Preloader>());
        splash->preloadInit();
        after(2s, splash, [splash = splash.get()] { splash->preloadCompleted(); });
    }));
}

const GalleryPage page("Splash", fill);
}
