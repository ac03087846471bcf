#pragma once

#include "base/Timer.h"
#include "kit/UIViewController.h"
#include "menu/quests/WorldMapView.h"
#include "presentation/ImageLoader.h"

/// Owns the world map: brings its pictures, and leads from it to the menu's pages.
class WorldMapViewController : public UIViewController {
public:
    /// Sparks around the news button.
    void addParticleNotice() { map()->addParticleNotice(); }
    void removeParticleNotice() { map()->removeParticleNotice(); }

    void destroy() override;

protected:
    void loadView() override;
    void viewDidLoad() override;

private:
    WorldMapView* map() { return static_cast<WorldMapView*>(view()); }

    void LoadTexture(const std::string& path);
    void onTextureLoaded(Bitmap& picture);
    void retryChangeMap();
    void handOver();
    void teachSeries();

    Ref<ImageLoader> mLoader;
    Bitmap map_bmp; ///< waits until the map is ready for it
    Timer waitChangeMapTimer{1s, this, [this] { retryChangeMap(); }};
};
