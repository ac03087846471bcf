#pragma once

#include "model/CEpisodeData.h"
#include "model/CEraData.h"
#include "model/CQuestLevelData.h"
#include "model/CSeriesData.h"
#include "model/IdTable.h"

/// The quest campaign. Only the marks isnew change after it is built.
class WorldMapData {
public:
    /// Builds the campaign; does nothing when it stands.
    static void Init();

    static inline std::vector<CEraData> EraData;
    static inline IdTable<CEpisodeData, &CEpisodeData::episodeID> EpisodeData;
    static inline IdTable<CSeriesData, &CSeriesData::seriesID> SeriesData;
    static inline IdTable<CQuestLevelData, &CQuestLevelData::questID> LevelData;
};
