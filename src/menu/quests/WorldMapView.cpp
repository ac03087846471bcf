#include "menu/quests/WorldMapView.h"

void WorldMapView::SetMapImage(const Bitmap& picture)
{
    if (_map) _map->destroy();
    _map = make<Image>(Texture::fromBitmap(picture));
    addChildAt(_map, 0);
}

void WorldMapView::ShowWorldMap(bool showWorld)
{
    if (!_instance) return;
    WorldMapView* const map = _instance.get();
    map->touchable(showWorld);
    map->visible(true);
    tween(map, 0.7s).to(prop::alpha, showWorld).then(map, [map, showWorld] { map->visible(showWorld); });
}

void WorldMapView::OpenOtherPage() {}

void WorldMapView::ClosePageBacktoWorld() {}

void WorldMapView::onWorldButtonClick() {}
