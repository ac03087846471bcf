#pragma once

#include "kit/UIViewController.h"
#include "menu/quests/WorldMapView.h"
#include "presentation/ImageLoader.h"

/// Owns the world map and loads its pictures.
class WorldMapViewController : public UIViewController {
public:
    /// Sparks around the news button.
    void addParticleNotice() {}
    void removeParticleNotice() {}

protected:
    void loadView() override;

private:
    Ref<ImageLoader> mLoader;
};
