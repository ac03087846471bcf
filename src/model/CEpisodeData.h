#pragma once

#include "model/PlayOrder.h"

#include <string>

/// A land of the world map with up to seven series of levels.
struct CEpisodeData {
    CEpisodeData(std::string name, int episodeID, int sequenceNum, bool isnew, PlayOrder list);

    std::string name;
    int x = 320; ///< where its flag stands on the world map
    int y = 480;
    int episodeID;
    int sequenceNum; ///< the number on its flag
    bool isnew;      ///< some of its levels aren't cleared yet
    PlayOrder list;  ///< series ids
};
