#pragma once

#include "menu/quests/MapButton.h"

/// The way to the duels or to the event levels. God Legacy has no flag: the map itself shows the place.
class MapEventButton : public MapButton {
public:
    MapEventButton* Init(bool isGodlegacy);
};
