#include "server/rules/Stages.h"
#include "model/ActiveSkillType.h"
#include "model/GameMetaData.h"
#include "model/GameValue.h"
#include "model/Goods.h"
#include "model/Rewards.h"
#include "model/WorldMapData.h"
#include "server/rules/Cards.h"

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

    static std::vector<const CQuestLevelData*> levelsAndEvents()
    {
        auto all = levels();
        for (const auto& event : stages::events()) all.push_back(&event);
        return all;
    }

    static double life(const Fight& stage)
    {
        return std::accumulate(stage.monsters.begin(), stage.monsters.end(), 0.0,
                               [](double sum, const Monster& monster) { return sum + monster.hp; });
    }
};
}

TEST_F(Stages, HoldNothingThatTheBattleCannotPlay)
{
    const std::set<int> castable{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 17, 18, 20, 31, 32, 39, 40};
    const std::set returning{GameValue::CONDITION_REVIVE_MINION, GameValue::CONDITION_MINION_SHIELD,
                             GameValue::CONDITION_REVIVE_MINION_SHIELD, GameValue::CONDITION_REVIVE_TWO};
    const auto all = levelsAndEvents();
    EXPECT_EQ(all.size(), WorldMapData::LevelData.size() + stages::events().size());
    for (const auto* level : all) {
        const auto fights = stages::of(*level);
        ASSERT_EQ(static_cast<int>(fights.size()), level->numfight) << level->name;
        for (const auto& stage : fights) {
            ASSERT_GE(stage.monsters.size(), stage.condition >= GameValue::CONDITION_TRANSFORM ? 2u : 1u)
                << level->name;
            ASSERT_LE(stage.monsters.size(), 4u) << level->name;
            if (returning.contains(stage.condition))
                ASSERT_GE(stage.monsters[1].attackTurn, 3) << level->name << ": the dead would rise without end";
            for (const auto& monster : stage.monsters) {
                ASSERT_TRUE(monster.hp > 0 && monster.attack > 0 && monster.attackTurn > 0 && monster.height > 0)
                    << level->name;
                ASSERT_TRUE(monster.picture >= 1 && monster.defense <= 98) << level->name;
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
        // The last of a series stand out, so the middle tells.
        std::vector<double> lives;
        for (std::size_t i = first; i < first + window; ++i) lives.push_back(life(stages::of(*all[i]).back()));
        std::ranges::sort(lives);
        const double middle = lives[window / 2];
        EXPECT_GT(middle, before * 0.9) << all[first]->name; // who lives where is a matter of luck
        EXPECT_LT(middle, before == 0 ? 1e9 : before * 2) << all[first]->name;
        before = middle;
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

// However a level is tuned, a troop that began the last fight in good health has a turn to heal.
TEST_F(Stages, LeaveAHealthyTroopStandingAfterABossHasStruck)
{
    for (const auto* level : levels()) {
        const auto boss = stages::of(*level).back().monsters.front();
        EXPECT_LT(boss.attack, 0.85 * stages::strength(*level).force) << level->name;
    }
}

// Whoever casts strikes in the same turn, too. Only in a boss's fight may that fell a healthy troop.
TEST_F(Stages, LeaveAHealthyTroopStandingAfterTheWorstTurn)
{
    using namespace ActiveSkillType;
    const auto harm = [](const Monster& monster, double life) {
        const auto* const skill = GameMetaData::getActiveSkillByID(monster.skill);
        if (!skill) return 0.0;
        const int type = skill->skillType();
        if (type == LOSTLIFE_XPERCENT_ALL || type == LOSTLIFE_XPERCENT_SINGLE) return life * skill->power() / 100;
        const bool addsBlow = type == ATTACK_XPERCENT_ALL || type == ATTACK_XPERCENT_SINGLE || raisesAttack(type);
        return addsBlow ? monster.attack * skill->power() / 100.0 : 0.0;
    };
    for (const auto* level : levelsAndEvents()) {
        const double life = stages::strength(*level).force;
        const auto fights = stages::of(*level);
        for (const auto& fight : fights) {
            double together = 0;
            for (const auto& monster : fight.monsters)
                together += monster.attack + (&fight == &fights.back() ? 0 : harm(monster, life));
            EXPECT_LT(together, life) << level->name;
        }
    }
}

TEST_F(Stages, LeaveAHealthyTroopStandingAfterAWholeCrowdHasStruck)
{
    for (const auto* level : levels()) {
        const auto fights = stages::of(*level);
        for (std::size_t i = 0; i + 1 < fights.size(); ++i) {
            double together = 0;
            for (const auto& monster : fights[i].monsters) together += monster.attack;
            EXPECT_LT(together, 0.6 * stages::strength(*level).force) << level->name;
        }
    }
}

// Blows alone are either nothing to who plays well or too much for all others. A share of the life that is left is felt
// by everybody and fells nobody.
TEST_F(Stages, EndangerTheStrongestTroopsBeforeLateLastBosses)
{
    for (const CSeriesData& series : WorldMapData::SeriesData) {
        const auto& level = *stages::find(series.list.back());
        if (stages::difficulty(level) < 0.6) continue;
        const auto boss = stages::of(level).back().monsters.front();
        const auto& skill = *GameMetaData::getActiveSkillByID(boss.skill);
        EXPECT_EQ(skill.skillType(), ActiveSkillType::LOSTLIFE_XPERCENT_SINGLE) << level.name;
        EXPECT_GE(skill.power(), 50) << level.name;
        EXPECT_GE(boss.skillTurn, level.gem_heart ? 3 : 6) << level.name << ": there has to be time to heal";
        // Both may come in the same turn, and not every troop has the life that it should have by then.
        const double weak = 0.6 * stages::strength(level).force;
        EXPECT_GT(weak * (100 - skill.power()) / 100, boss.attack) << level.name;
    }
}

// No element of the player's is worth more than another.
TEST_F(Stages, HoldAsManyMonstersOfEachElement)
{
    std::map<std::string_view, int> count;
    int all = 0;
    for (const auto* level : levels())
        for (const auto& stage : stages::of(*level))
            for (const auto& monster : stage.monsters) ++count[monster.element], ++all;
    for (const auto& [element, monsters] : count) EXPECT_NEAR(double(monsters) / all, 0.2, 0.05) << element;
}

TEST_F(Stages, ShowEveryLevelSeveralCreatures)
{
    std::set<int> pictures;
    for (const auto* level : levels())
        for (const auto& stage : stages::of(*level))
            for (const auto& monster : stage.monsters) pictures.insert(monster.picture);
    EXPECT_GT(pictures.size(), 200u) << "the whole menagerie takes part";
}

// By quests, events, prizes, gifts and summons, and by letting them evolve.
TEST_F(Stages, AndAllElseBringEveryCard)
{
    std::set<int> won;
    const auto drops = [&won](const CQuestLevelData& level) { won.insert({level.card1, level.card2, level.card3}); };
    for (const auto* level : levels()) drops(*level);
    for (const auto& event : stages::events()) drops(event);
    for (const CSeriesData& series : WorldMapData::SeriesData) won.insert(stages::prize(series.seriesID).card);
    for (const auto& gift : rewards::daily()) won.insert(gift.card);
    std::set<int> drawn; // stars
    for (const auto& summon : goods::summons())
        for (const auto& draw : summon.draws)
            for (const auto& chance : draw.chances) drawn.insert(chance.star);
    for (const CardData& card : GameMetaData::cardDataByID())
        if (isCreature(card) && drawn.contains(card.star)) won.insert(card.cardDataID);
    for (std::size_t before = 0; before != won.size();) {
        before = won.size();
        for (const int id : std::set(won))
            if (const auto* card = GameMetaData::getCardDataByID(id); card && card->evolveAble)
                if (std::ranges::all_of(card->evolveRequirements,
                                        [&](const auto& need) { return won.contains(need.cardid); }))
                    won.insert(card->evolveResultCardID);
    }
    for (const CardData& card : GameMetaData::cardDataByID())
        EXPECT_TRUE(won.contains(card.cardDataID)) << card.cardDataID << ' ' << card.name;
}

TEST_F(Stages, ComeOnTheirDayOfTheWeek)
{
    const int monday = 4; // days since Thursday, 1 January 1970
    for (const auto& event : stages::events())
        for (int day = 0; day < 7; ++day)
            EXPECT_EQ(event.isOn(monday + 7 * 2000 + day), event.weekday == 0 || event.weekday == day + 1)
                << event.name;
}
