#pragma once

#include "menu/quests/MapButton.h"

/// The flag of a land on the world map, with its number and name.
class EpisodeButton : public MapButton {
public:
    /// Comes after the flag has its place, so that the name stays on the screen.
    EpisodeButton* Init(int episodeID, const std::string& name, int sequenceNum, bool isNew = false);

    int episodeID() const { return _episodeID; }

private:
    int _episodeID = -1;
};
