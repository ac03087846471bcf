#pragma once

#include "display/Image.h"
#include "kit/UIView.h"

/// The world map, which lies under the menu's pages.
class WorldMapView : public UIView {
public:
    WorldMapView() { _instance = this; }

    void SetMapImage(const Bitmap& picture);

    // The menu's map, if there is one.

    static void ShowWorldMap(bool showWorld);
    static void OpenOtherPage();
    static void ClosePageBacktoWorld();
    static void onWorldButtonClick();

private:
    static inline Weak<WorldMapView> _instance;
    Ref<Image> _map;
};
