#pragma once

#include "menu/quests/MapButton.h"

/// The flag of a series of levels on the map of its land, with its name and a star for each point of difficulty.
class SeriesButton : public MapButton {
public:
    SeriesButton* Init(int seriesID, const std::string& name, int hardLevel, bool isNew = false);

    int seriesID() const { return _seriesID; }

private:
    int _seriesID = -1;
};
