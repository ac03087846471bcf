#pragma once

#include "model/PlayOrder.h"

#include <string>

/// A series of quest levels behind one flag of an episode's map.
struct CSeriesData {
    CSeriesData(std::string name, int seriesID, int hardLevel, bool isnew, PlayOrder list) :
        name(std::move(name)), seriesID(seriesID), hardLevel(hardLevel), isnew(isnew), list(std::move(list))
    {
    }

    std::string name;
    int x = 320; ///< where its flag stands on the episode's map
    int y = 480;
    int seriesID;
    int hardLevel;  ///< stars under its name
    bool isnew;     ///< some of its levels aren't cleared yet
    PlayOrder list; ///< quest level ids
};
