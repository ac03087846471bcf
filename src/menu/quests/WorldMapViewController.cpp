#include "menu/quests/WorldMapViewController.h"

#include "kit/UIScreen.h"

void WorldMapViewController::loadView()
{
    const auto map = make<WorldMapView>();
    map->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    map->clipsToBounds(true);
    view(map->initWithFrame(UIScreen::applicationFrame()));
    mLoader =
        make<ImageLoader>("map/map_era1.png", map, [map = map.get()](Bitmap& picture) { map->SetMapImage(picture); });
}
