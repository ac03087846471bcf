#include "server/rules/Stages.h"
#include "model/GameMetaData.h"
#include "model/WorldMapData.h"

#include <gtest/gtest.h>
#include <numeric>
#include <set>

namespace {
class Stages : public testing::Test {
protected:
    Stages()
    {
        GameMetaData::initialize();
        WorldMapData::Init();
    }

    static std::vector<const CQuestLevelData*> levels()
    {
        std::vector<const CQuestLevelData*> levels;
        for (const int id : stages::campaign()) levels.push_back(stages::find(id));
        return levels;
    }

    static double life(const Stage& stage)
    {
        return std::accumulate(stage.monsters.begin(), stage.monsters.end(), 0.0,
                               [](double sum, const Monster& monster) { return sum + monster.hp; });
    }
};
}

TEST_F(Stages, HoldNothingThatTheBattleCannotPlay)
{
    const std::set<int> castable{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 17, 18, 20, 31, 32, 39, 40};
    auto all = levels();
    for (const auto& event : stages::events()) all.push_back(&event);
    EXPECT_EQ(all.size(), 259u);
    for (const auto* level : all) {
        const auto fights = stages::of(*level);
        ASSERT_EQ(static_cast<int>(fights.size()), level->numfight) << level->name;
        for (const auto& stage : fights) {
            ASSERT_GE(stage.monsters.size(), stage.condition >= 4 ? 2u : 1u) << level->name;
            ASSERT_LE(stage.monsters.size(), 4u) << level->name;
            for (const auto& monster : stage.monsters) {
                ASSERT_TRUE(monster.hp > 0 && monster.attack > 0 && monster.attackTurn > 0 && monster.height > 0)
                    << level->name;
                ASSERT_TRUE(monster.picture >= 1 && monster.picture <= 416 && monster.defense <= 98) << level->name;
                if (monster.skill == 0) continue;
                ASSERT_TRUE(castable.contains(GameMetaData::getActiveSkillByID(monster.skill)->skillType()))
                    << monster.skill;
                ASSERT_GT(monster.skillTurn, 0);
            }
        }
    }
}

TEST_F(Stages, ShowEveryArtOfMonsters)
{
    std::set<int> types, displays;
    int late = 0, strengthened = 0;
    for (const auto* level : levels()) {
        bool strengthens = false;
        for (const auto& stage : stages::of(*level))
            for (const auto& monster : stage.monsters) {
                displays.insert(monster.display);
                if (monster.skill == 0) continue;
                const int type = GameMetaData::getActiveSkillByID(monster.skill)->skillType();
                types.insert(type);
                strengthens |= type >= 4 && type <= 8;
            }
        if (stages::difficulty(*level) < 0.5) continue;
        ++late;
        strengthened += strengthens;
    }
    for (const int type : {0, 2, 3, 4, 6, 7, 8, 9, 10, 11, 12, 13, 18, 20, 31, 32})
        EXPECT_TRUE(types.contains(type)) << type;
    EXPECT_EQ(displays, (std::set{1, 2, 3, 4}));
    EXPECT_GT(strengthened, late / 3) << "dispels need something to remove";
}

TEST_F(Stages, RiseThroughTheCampaign)
{
    constexpr std::size_t window = 16;
    const auto all = levels();
    double before = 0;
    for (std::size_t first = 0; first + window <= all.size(); first += window) {
        double sum = 0;
        for (std::size_t i = first; i < first + window; ++i) sum += life(stages::of(*all[i]).back());
        EXPECT_GT(sum, before * 1.05) << all[first]->name;
        EXPECT_LT(sum, before == 0 ? 1e9 : before * 2) << all[first]->name;
        before = sum;
    }
}

TEST_F(Stages, EndWithABossWhoStandsOut)
{
    for (const auto* level : levels()) {
        const auto fights = stages::of(*level);
        const auto& boss = fights.back().monsters.front();
        EXPECT_EQ(boss.display, 3) << level->name;
        for (std::size_t i = 0; i + 1 < fights.size(); ++i)
            for (const auto& monster : fights[i].monsters) EXPECT_GT(boss.hp, monster.hp * 2) << level->name;
    }
}

TEST_F(Stages, ShowEveryLevelSeveralCreatures)
{
    std::set<int> pictures;
    for (const auto* level : levels())
        for (const auto& stage : stages::of(*level))
            for (const auto& monster : stage.monsters) pictures.insert(monster.picture);
    EXPECT_GT(pictures.size(), 200u) << "the whole menagerie takes part";
}
