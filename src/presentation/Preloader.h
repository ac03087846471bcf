#pragma once

#include "display/Image.h"
#include "kit/UIAssetPreloader.h"

/// The game's splash: one picture, from the first frame until the start-up steps are done.
class Preloader final : public UIAssetPreloader {
public:
    void preloadInit() override;
    void destroy() override;

private:
    Ref<Image> background;
};
