/*
 * Loads the quest tables once and checks them as a whole: that era, episodes, series and levels
 * point at each other without gaps or repeats, that map flags keep their distance, and that names,
 * costs, scenes and drops have the expected values. The tests read the shared tables and don't
 * change them. Some checks walk the tables themselves, while two long lists hold expected values
 * for chosen ids. A last test builds records by hand to pin down how their constructors take ids.
 */
#include "model/GameMetaData.h"
#include "model/WorldMapData.h"

#include <cmath>
#include <gmock/gmock.h>
#include <map>
#include <set>

using testing::ElementsAre;

namespace {
struct QuestCatalogue : testing::Test {
    // googletest runs this once before the first test of the suite, not before each one, so the
    // tests share the loaded tables.
    static void SetUpTestSuite()
    {
        GameMetaData::initialize();
        WorldMapData::Init();
    }
    static const CQuestLevelData& level(int id) { return *WorldMapData::LevelData.find(id); }
};

struct Span {
    int lowest, highest;
    bool operator==(const Span&) const = default;
};

// Reads one member, chosen by the caller, from each level and returns its lowest and highest
// value. The set is sorted, so these are its first and last entries. The list must not be empty,
// or there is no first entry to read. For series 15 the stars of its six levels come to {1, 2}.
template <class Levels>
Span span(const Levels& levels, int CQuestLevelData::*value)
{
    std::set<int> values;
    for (const int id : levels) values.insert(WorldMapData::LevelData.find(id)->*value);
    return {*values.begin(), *values.rbegin()};
}

TEST_F(QuestCatalogue, HangsTogether)
{
    // Stops the test here if the era is missing, because the next lines read entry 0.
    ASSERT_EQ(WorldMapData::EraData.size(), 1);
    EXPECT_EQ(WorldMapData::EraData[0].name, "Endiorus");

    int sequence = 0;
    std::set<int> seriesSeen, levelsSeen;
    for (const int episodeID : WorldMapData::EraData[0].list) {
        const CEpisodeData* episode = WorldMapData::EpisodeData.find(episodeID);
        ASSERT_TRUE(episode);
        // Episode ids have to be 1, 2, 3 and so on in the order the era lists them, so id and
        // sequence number are the same.
        EXPECT_EQ(episodeID, ++sequence);
        EXPECT_EQ(episode->sequenceNum, episodeID);
        EXPECT_LE(episode->list.size(), 7);
        for (const int seriesID : episode->list) {
            const CSeriesData* series = WorldMapData::SeriesData.find(seriesID);
            ASSERT_TRUE(series) << seriesID;
            // insert reports false for an id that is already in the set, which catches a series
            // listed twice, be it in one episode or in two.
            EXPECT_TRUE(seriesSeen.insert(seriesID).second) << seriesID;
            EXPECT_FALSE(series->list.empty()) << seriesID;
            for (const int levelID : series->list) {
                EXPECT_TRUE(WorldMapData::LevelData.find(levelID)) << levelID;
                EXPECT_TRUE(levelsSeen.insert(levelID).second) << levelID;
            }
        }
    }
    // The ids met above are unique and found in their tables, so equal counts mean that the tables
    // hold no entry which the era doesn't lead to.
    EXPECT_EQ(sequence, WorldMapData::EpisodeData.size());
    EXPECT_EQ(seriesSeen.size(), WorldMapData::SeriesData.size());
    EXPECT_EQ(levelsSeen.size(), WorldMapData::LevelData.size());
}

/// Flags that stand on the same map.
template <class Table>
void expectRoomFor(const std::vector<int>& ids, const Table& table)
{
    std::vector<std::pair<int, int>> others;
    for (const int id : ids) {
        const auto& flag = *table.find(id);
        EXPECT_TRUE(flag.x > 50 && flag.x < 590 && flag.y > 250 && flag.y < 800) << flag.name;
        // Compares a flag with those before it, so each pair is measured once. The distance is a
        // straight line and must be more than 80: 60 across and 60 down gives about 85 and passes,
        // 80 across and 0 down does not.
        for (const auto& [x, y] : others) EXPECT_GT(std::hypot(flag.x - x, flag.y - y), 80) << flag.name;
        others.emplace_back(flag.x, flag.y);
    }
}

TEST_F(QuestCatalogue, PlantsItsFlagsApartFromEachOther)
{
    expectRoomFor(WorldMapData::EraData[0].list, WorldMapData::EpisodeData);
    // The flags of two series are compared when they belong to the same episode, as each episode
    // has a map of its own.
    for (const auto& episode : WorldMapData::EpisodeData) expectRoomFor(episode.list, WorldMapData::SeriesData);
}

TEST_F(QuestCatalogue, FillsEachSeriesFromEndToEnd)
{
    struct Series {
        int id;
        std::string_view name;
        int stars;
        std::vector<int> levels;
        Span levelStars, energy, fights;
        std::set<int> scenes;
    };
    // The loop below walks this table and not SeriesData, so a new series is checked here once it
    // has a row. Levels stand in list order, which need not follow the ids: 503 comes between 90
    // and 93. Names are compared letter by letter, and a space at the end, as in "Sea of Furious
    // ", counts.
    const Series all[] = {
        // clang-format off
        {15, "Mystic Mountain", 2, {45, 46, 48, 49, 50, 52}, {1, 2}, {2, 2}, {3, 3}, {3, 51}},
        {17, "Illusion Forest", 2, {53, 54, 56, 57, 58, 60}, {1, 2}, {2, 2}, {3, 3}, {37, 75}},
        {19, "Abandon Field", 2, {61, 62, 64, 65, 66, 68}, {1, 2}, {2, 2}, {3, 5}, {21, 32}},
        {21, "Underworld", 2, {69, 70, 72, 73, 74, 76, 78, 79, 81}, {1, 2}, {4, 5}, {4, 4}, {36, 43, 49}},
        {24, "Sea of Furious ", 2, {82, 83, 85, 89, 90, 503, 93, 94, 96}, {1, 2}, {4, 5}, {4, 5}, {2, 62, 83}},
        {30, "Variant Land", 2, {97, 98, 100, 101, 102, 104, 105, 106, 108}, {1, 2}, {4, 5}, {5, 7}, {5, 19, 55, 65, 68}},
        {119, "Element Hill", 3, {111, 112, 116, 117, 119, 121}, {2, 3}, {5, 5}, {5, 5}, {38, 45, 81}},
        {120, "Ancient King's Part", 3, {148, 149, 153, 158, 459, 461, 156, 157}, {1, 3}, {5, 7}, {5, 5}, {24, 33}},
        {45, "Uncanny Valley ", 3, {161, 162, 165, 166, 167, 168, 169, 170}, {1, 3}, {8, 8}, {5, 5}, {48, 80}},
        {111, "Treasure of Riddle", 3, {174, 175, 178, 179, 180, 181, 183}, {1, 3}, {8, 8}, {5, 5}, {7, 16}},
        {51, "Bone Cliff", 3, {186, 187, 191, 192, 193, 194, 196, 197}, {1, 3}, {9, 9}, {5, 5}, {12, 13}},
        {112, "War Fields", 3, {200, 201, 204, 205, 206, 207}, {1, 3}, {10, 10}, {5, 5}, {22, 52, 77}},
        {55, "Realm of Throne", 3, {213, 214, 215, 216, 218, 219, 210}, {1, 3}, {11, 11}, {5, 5}, {11, 29, 30}},
        {57, "Prophecy Mountain", 4, {222, 223, 226, 227, 228, 229, 231, 232}, {2, 4}, {9, 11}, {5, 6}, {95}},
        {113, "Imperial Woods", 4, {237, 238, 242, 243, 244, 245, 247, 248}, {2, 4}, {10, 12}, {5, 6}, {39}},
        {65, "Endless Riverside", 4, {252, 253, 257, 258, 259, 260, 262, 263}, {2, 4}, {11, 14}, {5, 6}, {81}},
        {114, "Road of Victory", 4, {267, 268, 273, 274, 275, 276, 278, 279}, {2, 4}, {13, 15}, {5, 6}, {25}},
        {71, "Central Capital", 4, {283, 284, 288, 289, 290, 291, 293, 294}, {2, 4}, {14, 17}, {5, 6}, {17}},
        {115, "Deva Sanctuary", 4, {297, 298, 301, 302, 303, 304, 306}, {2, 4}, {15, 18}, {5, 6}, {16, 36, 41, 82}},
        {75, "World Edge", 4, {309, 310, 311, 312, 313, 314}, {2, 4}, {16, 19}, {5, 6}, {73}},
        {79, "Skyward Volcano", 5, {318, 319, 324, 325, 326, 327, 329, 330}, {3, 5}, {12, 14}, {5, 6}, {45, 46}},
        {116, "Moonlight Jungle", 5, {334, 335, 338, 339, 340, 341, 343, 344}, {3, 5}, {14, 16}, {5, 6}, {37}},
        {85, "Crystal Cave", 5, {348, 349, 353, 354, 355, 356, 358, 359}, {3, 5}, {15, 18}, {5, 6}, {28}},
        {117, "Demon Lord Seal Stone", 6, {362, 363, 367, 368, 369, 370, 372, 373}, {3, 6}, {17, 20}, {5, 6}, {31}},
        {92, "Rift to Another World", 5, {377, 378, 382, 383, 384, 385, 386, 387}, {3, 5}, {18, 22}, {5, 6}, {72}},
        {118, "Unknown Land", 5, {390, 391, 395, 396, 397, 398, 399, 400}, {3, 5}, {20, 24}, {5, 6}, {63}},
        {96, "Other Dimension", 5, {403, 404, 405, 406, 407, 408}, {3, 5}, {22, 26}, {5, 6}, {71}},
        {159, "Aura Protecter ", 6, {654, 655, 656, 657, 658, 659, 660, 661}, {5, 6}, {18, 22}, {5, 6}, {1, 36, 84}},
        {160, "Avarah Kedron", 5, {662, 663, 664, 665, 666, 667, 668, 669}, {5, 5}, {18, 22}, {5, 6}, {6, 31, 48}},
        {161, "Act of Inferno", 5, {670, 671, 672, 673, 674, 675, 676, 677}, {5, 5}, {18, 22}, {5, 6}, {7, 28, 45}},
        {162, "Nine Tail ", 5, {678, 679, 680, 681, 682, 683, 684, 685}, {5, 5}, {18, 22}, {5, 6}, {3, 78, 82}},
        {163, "Aqualla  Barriera", 5, {686, 687, 688, 689, 690, 691, 692, 693}, {4, 5}, {18, 22}, {5, 6}, {27, 73, 85}},
        {164, "Blazing Twin Swords", 5, {694, 695, 696, 697, 698, 699, 700, 701}, {4, 5}, {18, 22}, {5, 6}, {48, 56, 63}},
        {165, "Gigantic Arrow", 5, {702, 703, 704, 705, 706, 707}, {4, 5}, {18, 22}, {5, 6}, {37, 86}},
        // clang-format on
    };
    for (const Series& expected : all) {
        SCOPED_TRACE(expected.id);
        const CSeriesData& now = *WorldMapData::SeriesData.find(expected.id);
        EXPECT_EQ(now.name, expected.name);
        EXPECT_EQ(now.hardLevel, expected.stars);
        EXPECT_EQ(std::vector<int>(now.list), expected.levels);
        EXPECT_EQ(span(now.list, &CQuestLevelData::hardLevel), expected.levelStars);
        EXPECT_EQ(span(now.list, &CQuestLevelData::energy), expected.energy);
        EXPECT_EQ(span(now.list, &CQuestLevelData::numfight), expected.fights);
        // The set drops order and repeats: six levels on two backgrounds compare as two numbers,
        // such as {3, 51}.
        std::set<int> scenes;
        for (const int id : now.list) scenes.insert(level(id).backgroundID);
        EXPECT_EQ(scenes, expected.scenes);
    }
}

TEST_F(QuestCatalogue, DropsCardsThatExist)
{
    std::set<int> twice;
    for (const CQuestLevelData& now : WorldMapData::LevelData) {
        SCOPED_TRACE(now.questID);
        ASSERT_GT(now.card1, 0);
        EXPECT_TRUE(now.card2 > 0 || now.card3 == 0) << "drops are filled from the first on";
        for (const int card : {now.card1, now.card2, now.card3})
            if (card) EXPECT_TRUE(GameMetaData::getCardDataByID(card)) << card;
        // Without the test of card2, a level with one drop, such as 391, 0, 0, would count as a
        // repeat because its two zeros are equal. With card2 set, an empty card3 can't match,
        // since the other two are not 0.
        if (now.card2 && (now.card1 == now.card2 || now.card1 == now.card3 || now.card2 == now.card3))
            twice.insert(now.questID);
    }
    EXPECT_THAT(twice, ElementsAre(395));
}

// Levels that the tutorial starts, that break the order, or that play by rules of their own.
TEST_F(QuestCatalogue, KeepsItsLandmarks)
{
    // scene, stars and fights are compared with backgroundID, hardLevel and numfight. gemsOff
    // names the gems that are switched off, in the order in which the test below gathers them,
    // with ", " between them.
    struct Landmark {
        int id;
        std::string_view name;
        int scene, stars, energy, fights;
        bool survival;
        std::string_view gemsOff;
        int card1, card2, card3;
    };
    const Landmark landmarks[] = {
        // clang-format off
        {45, "Begin the journey", 51, 1, 2, 3, false, "dark, light", 391, 0, 0},
        {46, "Keep Practice", 51, 1, 2, 3, false, "dark, light", 283, 392, 0},
        {89, "The Golden Sun", 62, 1, 4, 4, false, "", 398, 7, 213},
        {108, "Legendary Beginning", 68, 2, 5, 7, false, "", 290, 289, 214},
        {207, "Hunter Guild Master", 22, 2, 10, 5, false, "dark", 289, 0, 0},
        {210, "the Imprisonment Deity", 29, 3, 11, 5, false, "", 6, 34, 27},
        {373, "Mantra of Eight Heads Demonic", 31, 6, 20, 6, false, "", 31, 138, 298},
        {408, "Rumour of NOVA", 71, 5, 26, 6, false, "", 105, 41, 102},
        {503, "Wild Runner", 62, 2, 4, 4, false, "", 243, 21, 0},
        {659, "Aura Protecter 2", 84, 5, 18, 5, true, "", 300, 41, 0},
        {660, "Aura Protecter 3", 84, 6, 22, 6, false, "forest", 41, 38, 34},
        {665, "Fury Knight Summoms 2", 48, 5, 22, 5, false, "water", 60, 81, 126},
        {667, "Avarah Kedron  2", 6, 5, 18, 5, false, "light", 96, 57, 303},
        {669, "Avarah Kedron  4", 6, 5, 22, 6, false, "heart", 78, 96, 87},
        {673, "Alchemist Stone  2", 7, 5, 22, 6, false, "fire", 132, 69, 114},
        {675, "Act of Inferno 2", 45, 5, 18, 5, false, "heart", 31, 126, 299},
        {676, "Act of Inferno 3", 45, 5, 22, 6, false, "water", 81, 126, 123},
        {682, "9999 Madly Demons 1", 3, 5, 18, 5, true, "", 214, 57, 120},
        {684, "9999 Madly Demons 3", 3, 5, 22, 6, false, "light", 141, 120, 138},
        {685, "9999 Madly Demons Lv4", 3, 5, 22, 6, false, "heart", 138, 120, 141},
        {686, "Aerial Evasion 1", 27, 5, 18, 6, true, "", 120, 117, 132},
        {688, "Full Moon Night 1", 73, 5, 18, 6, true, "", 141, 135, 120},
        {697, "Stance of Faith 2", 63, 5, 22, 6, false, "heart", 102, 117, 105},
        {701, "Blazing Twin Swords 4", 48, 5, 22, 6, false, "heart", 126, 99, 138},
        {707, "Gigantic Arrow 4", 37, 5, 22, 6, false, "", 114, 138, 102},
        // clang-format on
    };
    std::map<int, std::string> gemsOff;
    std::set<int> survival;
    for (const CQuestLevelData& now : WorldMapData::LevelData) {
        if (now.survival) survival.insert(now.questID);
        const std::pair<std::string, bool> gems[] = {{"fire", now.gem_fire},     {"water", now.gem_water},
                                                     {"forest", now.gem_forest}, {"dark", now.gem_dark},
                                                     {"light", now.gem_light},   {"heart", now.gem_heart}};
        // gemsOff[now.questID] is evaluated for gems that are on too, so a level with all its gems
        // still gets an entry, with an empty text.
        for (const auto& [gem, on] : gems)
            if (std::string& off = gemsOff[now.questID]; !on) off += (off.empty() ? "" : ", ") + gem;
    }
    for (const Landmark& known : landmarks) {
        SCOPED_TRACE(known.id);
        const CQuestLevelData& now = level(known.id);
        EXPECT_EQ(now.name, known.name);
        EXPECT_EQ(now.survival, known.survival);
        EXPECT_EQ(gemsOff[known.id], known.gemsOff);
        // The inner parentheses keep the macro from taking the commas within the braces for
        // separators between its arguments.
        EXPECT_THAT(
            (std::vector{now.backgroundID, now.hardLevel, now.energy, now.numfight, now.card1, now.card2, now.card3}),
            ElementsAre(known.scene, known.stars, known.energy, known.fights, known.card1, known.card2, known.card3));
        // What is left in the map after the loop are the levels without a landmark row, and these
        // must have all six gems on. A level that switches a gem off therefore needs a row.
        gemsOff.erase(known.id);
    }
    EXPECT_THAT(survival, ElementsAre(659, 682, 686, 688));
    for (const auto& [id, off] : gemsOff) EXPECT_EQ(off, "") << id;
}

TEST(QuestRecords, TakeTheirIdsInPlayOrder)
{
    EXPECT_THAT(CSeriesData("", 1, 1, true, 7).list, ElementsAre(7));
    // std::vector<int>(5) is five zeros, yet the record is expected to hold the single id 5.
    EXPECT_THAT(CSeriesData("", 1, 1, true, std::vector<int>(5)).list, ElementsAre(5));
    // Eight ids go in and the first seven stay; the 2 at the end is dropped.
    EXPECT_THAT(CEpisodeData("", 1, 1, true, {9, 8, 7, 6, 5, 4, 3, 2}).list, ElementsAre(9, 8, 7, 6, 5, 4, 3));
}
}
