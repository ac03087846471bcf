#include "kit/UIAssetPreloader.h"

#include "display/Stage.h"

#include <stdexcept>

UIAssetPreloader::UIAssetPreloader()
{
    if (_instance) throw std::invalid_argument("You can't have more than one UIAssetPreloader.");
    _instance = this;
    addedToStage().add(this, [this] {
        fit();
        stage()->resized().add(this, [this] { fit(); });
    });
}

void UIAssetPreloader::fit()
{
    const Rect& screen = stage()->size();
    const double cover = std::max(screen.width / 640, screen.height / 960);
    scale(cover);
    moveTo((screen.width - 640 * cover) / 2, (screen.height - 960 * cover) / 2);
}

void UIAssetPreloader::retire()
{
    if (_instance == this) _instance = nullptr;
}

void UIAssetPreloader::preloadCompleted()
{
    retire();
    tween(this, 0.5s).to(prop::alpha, 0).then(this, [this] { destroy(); });
}

void UIAssetPreloader::destroy()
{
    retire();
    Container::destroy();
}
