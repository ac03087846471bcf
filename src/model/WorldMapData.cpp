#include "model/WorldMapData.h"

#include "model/TableReader.h"
#include "model/Tables.h"

#include <map>

// The tables list everything in play order. Levels name their series, and series their episode.
void WorldMapData::Init()
{
    if (!EraData.empty()) return;

    std::map<int, std::vector<int>> levelsOf;
    std::vector<CQuestLevelData> levels;
    for (TableReader row(tables::quests); row.next();) {
        const int id = row.number();
        levelsOf[row.number()].push_back(id);
        levels.push_back({
            .name = row.text(),
            .questID = id,
            .backgroundID = row.number(),
            .hardLevel = row.number(),
            .energy = row.number(),
            .numfight = row.number(),
            .survival = row.flag(),
            .gem_fire = row.flag(),
            .gem_water = row.flag(),
            .gem_forest = row.flag(),
            .gem_dark = row.flag(),
            .gem_light = row.flag(),
            .gem_heart = row.flag(),
            .card1 = row.number(),
            .card2 = row.number(),
            .card3 = row.number(),
        });
    }

    std::map<int, std::vector<int>> seriesOf;
    std::vector<CSeriesData> series;
    for (TableReader row(tables::quest_series); row.next();) {
        const int id = row.number();
        seriesOf[row.number()].push_back(id);
        const std::string name = row.text();
        CSeriesData& added = series.emplace_back(name, id, row.number(), true, levelsOf[id]);
        added.x = row.number();
        added.y = row.number();
    }

    std::vector<int> episodeIDs;
    std::vector<CEpisodeData> episodes;
    for (TableReader row(tables::quest_episodes); row.next();) {
        const int id = row.number();
        episodeIDs.push_back(id);
        CEpisodeData& added =
            episodes.emplace_back(row.text(), id, static_cast<int>(episodeIDs.size()), true, seriesOf[id]);
        added.x = row.number();
        added.y = row.number();
    }

    EraData.push_back({.name = "Endiorus", .list = episodeIDs});
    EpisodeData = decltype(EpisodeData)(std::move(episodes));
    SeriesData = decltype(SeriesData)(std::move(series));
    LevelData = decltype(LevelData)(std::move(levels));
}
