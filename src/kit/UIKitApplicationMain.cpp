#include "kit/UIKitApplicationMain.h"

UIKitApplicationMain::UIKitApplicationMain(Ref<UIAssetPreloader> preloader)
{
    // The splash is on the screen before anything else takes time.
    after(1s, this, [this] { startApplication(); });
    if (!preloader) return;
    addChild(preloader);
    preloader->preloadInit();
}

double UIKitApplicationMain::applicationScale() const
{
    return Stage::native()->size().width < 640 ? 0.5 : 1;
}
