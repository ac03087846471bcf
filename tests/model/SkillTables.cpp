/*
 * Checks the loaded skill tables against totals and samples kept here, then the lists of skill
 * types behind them. SkillTables loads the game data once for its whole suite, and its tests look
 * skills up by id through GameMetaData. expectTable walks a complete id range and tallies what it
 * finds, while later tests pin single skills, compare the tables with the cards and replace
 * descriptions. That last step changes state shared by the process, so it has to be undone before
 * the test ends. The BaseSkills tests load no game data themselves.
 */
#include "model/ActiveSkillTypeList.h"
#include "model/GameMetaData.h"
#include "model/PassiveSkillTypeList.h"
#include "model/SkillTypes.h"

#include <gmock/gmock.h>
#include <map>
#include <set>
#include <span>

using testing::ElementsAre;

namespace {
struct SkillTables : testing::Test {
    // Runs once before the first test of the suite, not before each one, so a test that alters the
    // loaded data leaves it altered for those after it.
    static void SetUpTestSuite() { GameMetaData::initialize(); }
};

// What the table should hold for one skill type: how many skills have it and which distinct powers
// occur among them. Active type 0 has 64 rows but 12 powers, as many skills share one.
struct TypeUse {
    int type;
    int rows;
    std::set<int> powers;
};

// The rows add up to 253, which is the ids 7 to 272 (266 of them) less the 13 gaps passed by the
// test. A skill added or removed has to change the count here as well as the range or the gaps.
// Types 19, 22, 23 and 25 are left out because no active skill has them.
const TypeUse activeTypes[] = {
    {0, 64, {100, 200, 300, 400, 500, 600, 700, 800, 900, 1400, 1450, 10000}},
    {1, 3, {2000, 3000, 5000}},
    {2, 8, {10, 12, 15, 20, 25, 30, 35, 699}},
    {3, 33, {5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60, 70}},
    {4, 6, {35, 40, 45, 55, 60, 65}},
    {5, 13, {75, 80, 85, 95, 100, 105, 125, 150}},
    {6, 5, {2, 3}},
    {7, 6, {2, 3, 4, 5}},
    {8, 6, {2, 3, 4, 5}},
    {9, 2, {1}},
    {10, 2, {1}},
    {11, 1, {1}},
    {12, 5, {3, 4, 5, 6}},
    {13, 3, {3, 4, 5}},
    {14, 1, {1}},
    {15, 1, {1}},
    {16, 1, {1}},
    {17, 5, {4000, 5000, 6000, 15000, 20000}},
    {18, 5, {1, 2, 3}},
    {20, 19, {1000, 2000, 3000, 4000, 5000, 6000, 7000, 10000, 12000, 15000}},
    {21, 1, {0}},
    {24, 1, {0}},
    {26, 1, {0}},
    {27, 1, {0}},
    {28, 1, {0}},
    {29, 1, {0}},
    {30, 3, {8, 10, 20}},
    {31, 2, {5}},
    {32, 1, {1}},
    {33, 2, {3, 5}},
    {34, 1, {1}},
    {35, 1, {1}},
    {36, 1, {1}},
    {37, 1, {1}},
    {38, 6, {3, 4, 5, 6, 7, 12}},
    {39, 6, {2000, 3000, 6999, 9999}},
    {40, 34, {100, 200, 300, 400, 500, 600, 700, 1000, 1200, 1400, 1500, 1600, 1800, 2000, 2700, 3000}},
};

// Adds up to 231 rows: the ids 1 to 245 less 14 gaps.
const TypeUse passiveTypes[] = {
    {0, 18, {30, 35, 40, 45, 50, 55, 60, 65, 75, 80, 85, 100, 125, 150, 200, 900}},
    {1, 4, {20, 25, 30}},
    {2, 7, {70, 75, 80, 120, 125, 130, 150}},
    {3, 8, {45, 50, 55, 95, 100, 105, 125, 150}},
    {4, 9, {45, 50, 55, 70, 75, 80, 120, 125, 130}},
    {5, 8, {70, 75, 80, 95, 100, 105, 125, 150}},
    {6, 7, {15, 20, 25, 35, 40, 50}},
    {7, 8, {35, 40, 45, 50, 55, 60, 65, 70}},
    {8, 13, {30, 35, 40, 45, 50, 55, 60, 65, 70, 75}},
    {9, 6, {25, 30, 35, 45, 50, 55}},
    {10, 9, {25, 30, 35, 40, 45, 55, 60, 65}},
    {11, 7, {35, 40, 45, 50, 55, 200}},
    {17, 3, {20, 30, 50}},
    {18, 11, {300, 2000, 2500, 3000, 3500, 4000, 5000, 6000}},
    {19, 8, {100, 200, 300, 400, 500, 600}},
    {20, 15, {40, 50, 60, 100, 150, 200, 250, 300, 350, 400}},
    {21, 18, {50, 75, 100, 150, 200, 250, 300, 500, 550, 600, 900, 1000}},
    {23, 45, {2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 15}},
    {26, 7, {2, 3, 4, 5}},
    {27, 8, {1, 2, 3, 4}},
    {28, 9, {1, 2, 3, 5}},
    {29, 3, {1, 2}},
};

// Works for both tables because it takes the lookup as a parameter and uses nothing but the
// members that both kinds of skill share. The checks run from -1 up to last; ids beyond last
// aren't looked at.
template <class Find>
void expectTable(Find find, std::set<int> gaps, int first, int last, std::span<const TypeUse> uses)
{
    std::map<int, int> rows;
    std::map<int, std::set<int>> powers;
    // Starting at -1 also covers a negative id and 0, which must give null rather than reach
    // outside the table.
    for (int id = -1; id <= last; ++id) {
        const auto* skill = find(id);
        // Null is expected exactly for ids below first and for the gaps: among the active skills 6
        // and 42 must be null, 7 and 43 must not. A mismatch leaves the function at once, so the
        // lines below never follow an unexpected null.
        ASSERT_EQ(skill == nullptr, id < first || gaps.contains(id)) << id;
        if (!skill) continue;
        EXPECT_EQ(skill->skillID(), id);
        EXPECT_FALSE(skill->name().empty()) << id;
        ++rows[skill->skillType()];
        powers[skill->skillType()].insert(skill->power());
    }
    // Catches a type that occurs in the table but isn't listed. It has to come before the loop,
    // since rows[use.type] inserts an entry for a type that wasn't found and would change the
    // size.
    EXPECT_EQ(rows.size(), uses.size());
    for (const TypeUse& use : uses) {
        EXPECT_EQ(rows[use.type], use.rows) << "type " << use.type;
        EXPECT_EQ(powers[use.type], use.powers) << "type " << use.type;
    }
}

TEST_F(SkillTables, HoldTheirRows)
{
    expectTable(GameMetaData::getActiveSkillByID, {42, 71, 123, 125, 126, 130, 138, 154, 171, 172, 173, 174, 197}, 7,
                272, activeTypes);
    expectTable(GameMetaData::getPassiveSkillByID, {4, 5, 6, 14, 15, 26, 72, 95, 120, 128, 129, 130, 131, 132}, 1, 245,
                passiveTypes);
}

TEST_F(SkillTables, KeepTheSkillsThatOthersKnowById)
{
    struct Known {
        int id;
        std::string_view name;
        int type, power;
    };
    // A missing skill ends this call of the lambda and not the test, so the passive skills are
    // still checked when an active one is gone.
    const auto expect = [](auto find, std::initializer_list<Known> skills) {
        for (const Known& known : skills) {
            const auto* skill = find(known.id);
            ASSERT_TRUE(skill) << known.id;
            EXPECT_EQ(skill->name(), known.name);
            EXPECT_EQ(skill->skillType(), known.type) << known.name;
            EXPECT_EQ(skill->power(), known.power) << known.name;
        }
    };
    // 129 and 140 agree in name, type and power but are two skills with ids of their own; merging
    // them would break whoever refers to the second id.
    expect(GameMetaData::getActiveSkillByID, {{7, "Test Active", 0, 10000},
                                              {8, "Test Active II", 2, 699},
                                              {12, "Wild Run II", 30, 10},
                                              {24, "Showdown Bane", 27, 0},
                                              {63, "Monsoon Feather", 14, 1},
                                              {124, "Attack 200%", 40, 200},
                                              {129, "Lost HP 5%", 3, 5},
                                              {140, "Lost HP 5%", 3, 5},
                                              {175, "Fire Claws I", 39, 2000},
                                              {272, "Naturalize II", 17, 20000}});
    expect(GameMetaData::getPassiveSkillByID, {{1, "Breath I", 6, 50},
                                               {7, "Test Passive", 0, 900},
                                               {8, "xxxx", 0, 50},
                                               {10, "Time Limit", 29, 1},
                                               {11, "Fountain of Rain", 17, 50},
                                               {245, "Evil Arbitration II", 23, 12}});
}

// Skills that no card has are there for monsters, which can't cast every type.
TEST_F(SkillTables, LeaveMonstersSkillsTheyCanCast)
{
    // Active types that a skill may have when no card carries it. Skill 12 has type 30, which
    // isn't among them, so the test passes only while some card has that skill.
    const std::set<int> castable = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 17, 18, 20, 31, 32, 39, 40};
    std::set<int> actives, passives;
    // Collects the ids that cards use. A passive skill counts as used whether a card has it as its
    // own or as its leader skill, and either pointer may be null.
    for (const CardData& card : GameMetaData::cardDataByID()) {
        if (card.activeSkill) actives.insert(card.activeSkill->skillID());
        for (const auto* skill : {card.passiveSkill, card.leaderPassiveSkill})
            if (skill) passives.insert(skill->skillID());
    }
    std::vector<int> forMonsters, unused;
    // One loop serves both tables: 272 is the last active id, and the passive ids end earlier, at
    // 245.
    for (int id = 1; id <= 272; ++id) {
        const ActiveSkill* active = GameMetaData::getActiveSkillByID(id);
        if (active && !actives.contains(id)) {
            forMonsters.push_back(id);
            EXPECT_TRUE(castable.contains(active->skillType())) << id;
        }
        if (GameMetaData::getPassiveSkillByID(id) && !passives.contains(id)) unused.push_back(id);
    }
    // Both lists are in rising order because the loop fills them by id. Giving one of these skills
    // to a card, or taking a skill from its last card, changes them.
    EXPECT_THAT(forMonsters,
                ElementsAre(7, 8, 69, 87, 118, 124, 127, 128, 129, 132, 133, 135, 136, 137, 139, 140, 141, 142, 143,
                            144, 145, 146, 156, 157, 158, 159, 160, 161, 162, 164, 165, 166, 167, 168, 169, 170));
    EXPECT_THAT(unused, ElementsAre(1, 2, 3, 7, 8, 9, 63, 76, 117, 235));
}

TEST_F(SkillTables, DescribeSkillsInTheLanguageLoadedLast)
{
    // These pointers are kept across SetDescription on purpose: the skills must show the new text
    // without being looked up again.
    const auto* run = GameMetaData::getActiveSkillByID(12);
    const auto* feather = GameMetaData::getActiveSkillByID(63);
    EXPECT_EQ(run->description(), "You can move jewel freely for 10 sec.");
    EXPECT_EQ(feather->description(), "Heal curse.");

    // Of two entries for type 30 the later one wins, and its CDATA markup is kept as text. Entries
    // without a whole number, beyond the last type 40 or nested deeper are passed over, so type
    // 14, the feather's, keeps its old text.
    ActiveSkillTypeList::SetDescription(parseXml(R"(<data>
        <desc id="30">too early</desc><desc id="30"><![CDATA[{POWER} s, <b>{POWER}</b> s]]></desc>
        <desc>no number</desc><desc id="">none</desc><desc id="2.5">half</desc><desc id="41">beyond</desc>
        <group><desc id="14">deeper down</desc></group></data>)"));
    EXPECT_EQ(run->description(), "10 s, <b>10</b> s");
    EXPECT_EQ(feather->description(), "Heal curse.");
    EXPECT_EQ(GameMetaData::getActiveSkillByID(7)->description(), "Attack all opponents 10000%.");

    // Puts the text of type 30 back, because descriptions are shared and later tests would
    // otherwise read the replaced one.
    ActiveSkillTypeList::SetDescription(
        parseXml("<data><desc id='30'>You can move jewel freely for {POWER} sec.</desc></data>"));
}

TEST(BaseSkills, PutThePowerInOnce)
{
    // Both placeholders are filled, but the text put in is not searched again. Otherwise a power
    // string that itself contains {POWER} would be expanded over and over.
    EXPECT_EQ(BaseSkill(0, "{POWER} and {POWER}").getDescriptionByPowerString("{POWER}!"), "{POWER}! and {POWER}!");
}

TEST(BaseSkills, AreFoundByNumberAndMadeOnce)
{
    EXPECT_EQ(ActiveSkillTypeList::getTotalSkill(), 41);
    EXPECT_EQ(PassiveSkillTypeList::getTotalSkill(), 30);
    // Types are numbered from 0, so with 41 active types the last is 40 and 41 is the first number
    // outside; for the 30 passive types it is 30.
    for (const int outside : {-1, 41}) EXPECT_FALSE(ActiveSkillTypeList::getActiveSkillByType(outside));
    for (const int outside : {-1, 30}) EXPECT_FALSE(PassiveSkillTypeList::getPassiveSkillByType(outside));

    SkillTypes<BasePassiveSkill> types("Passive", {{7, "first"}});
    try {
        // The second type with number 7 must be refused with an exception, and the first must stay
        // in place untouched.
        types.create({7, "second"});
        FAIL() << "a number was given twice";
    }
    catch (const std::invalid_argument& error) {
        EXPECT_STREQ(error.what(), "Duplicate Passive Skill at type:7");
        EXPECT_EQ(types.find(7)->description, "first");
    }
}

// The totals of a troop add values of these types, so they have to stack alike.
TEST(BaseSkills, StackAlikeWhereTheyShareATotal)
{
    // Each type is compared with the first of its group. 29 stands in two groups, which ties 24,
    // 25 and 29 together. The first vector names its type so that the element type of the outer
    // list can be deduced.
    for (const std::vector<int>& total :
         {std::vector{0, 1, 2, 3, 4, 5}, {7, 8, 9, 10, 11}, {12, 13, 14, 15, 16}, {24, 29}, {25, 29}})
        for (const int type : total)
            EXPECT_EQ(PassiveSkillTypeList::getPassiveSkillByType(type)->stacktype,
                      PassiveSkillTypeList::getPassiveSkillByType(total[0])->stacktype)
                << type;
}
}
