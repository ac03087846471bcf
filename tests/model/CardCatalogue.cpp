/*
 * Checks the built-in card table as data: ids, ranges, evolution lines, strength, materials and
 * prices. GameMetaData is built once for the fixture, and the tests then only read its rows,
 * mostly by walking cardDataByID or through card(). Expected values come from small tables indexed
 * by stars or by the distance from the first id of a group, so a new card must fit its block or be
 * listed among the exceptions. Only the first test wants an unbuilt table, and it skips itself
 * when another test has already built it.
 */
#include "model/Elements.h"
#include "model/GameMetaData.h"

#include <array>
#include <gmock/gmock.h>
#include <map>
#include <numeric>
#include <set>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
using Materials = std::vector<EvolveRequirement>;
using Ids = std::vector<int>;

// Both ends belong to the range. Doubles let ids, text sizes and growth rates share this one
// helper.
bool within(double value, double lowest, double highest)
{
    return value >= lowest && value <= highest;
}

// Cards that are material, not creatures.
bool isSpecial(int id)
{
    // The range falls into 213 to 242 with a fixed sell price, 243 to 272 with a fixed enhance
    // value, 273 to 282 with neither, and 283 to 315 as evolution materials.
    return within(id, 213, 315);
}

// Four last-stage cards that fuse into card 340. Each asks for one of each of the other three,
// whichever of them the player starts from.
const std::map<int, Materials> guardians = {{30, {{37, 1}, {47, 1}, {92, 1}}},
                                            {37, {{30, 1}, {47, 1}, {92, 1}}},
                                            {47, {{30, 1}, {37, 1}, {92, 1}}},
                                            {92, {{30, 1}, {37, 1}, {47, 1}}}};

const CardData& card(int id)
{
    // The id must exist and the table must be built, because the pointer is followed without a
    // check.
    return *GameMetaData::getCardDataByID(id);
}

int skillID(const ISkillInfo* skill)
{
    // No skill becomes 0, so that the tables of expected values can write 0 for it.
    return skill ? skill->skillID() : 0;
}

bool growsInto(const CardData& young, int id)
{
    // The step of a guardian into card 340 isn't growth within a line, so it doesn't count here.
    return young.evolveResultCardID == id && !guardians.contains(young.cardDataID);
}

// Attack, hit points and recovery.
using Stats = std::array<int, 3>;

Stats firstStats(const CardData& card)
{
    return {card.baseATK(), card.baseHP(), card.baseRCR()};
}

Stats bestStats(const CardData& card)
{
    // Level 1 has the base stats, so the top level has one gain fewer than its number. Mimi ends
    // at level 5: four gains of 51.5 raise her attack from 294 to 500.
    const int levels = card.maxLevel() - 1;
    return {card.baseATK() + card.grownATK.over(levels), card.baseHP() + card.grownHP.over(levels),
            card.baseRCR() + card.grownRCR.over(levels)};
}

struct CardCatalogue : testing::Test {
    // Runs once before the first test of the fixture. The card table stays built for the rest of
    // the process.
    static void SetUpTestSuite() { GameMetaData::initialize(); }
};

TEST(Catalogue, FindsNothingBeforeItIsBuilt)
{
    if (GameMetaData::totalCards() > 0) GTEST_SKIP() << "needs a process of its own";
    EXPECT_FALSE(GameMetaData::getCardDataByID(1));
    EXPECT_FALSE(GameMetaData::getActiveSkillByID(9));
    EXPECT_FALSE(GameMetaData::getPassiveSkillByID(1));
}

TEST_F(CardCatalogue, IsWalkedByIdWithoutAGap)
{
    // Valid ids run from 1 to totalCards; its neighbours on both sides must give null.
    for (const int outside : {-1, 0, GameMetaData::totalCards() + 1})
        EXPECT_FALSE(GameMetaData::getCardDataByID(outside));

    int expected = 0;
    std::set<int> pictures;
    for (const CardData& card : GameMetaData::cardDataByID()) {
        // Stops at the first gap, since each later id would be off as well.
        ASSERT_EQ(card.cardDataID, ++expected);
        EXPECT_EQ(card.cardNO, std::to_string(expected));
        EXPECT_EQ(GameMetaData::getCardDataByID(expected), &card);
        // insert reports false in second when the picture is already taken by an earlier card.
        EXPECT_TRUE(pictures.insert(card.monsterID).second) << expected << " shares its picture";
        EXPECT_GE(card.monsterID, 1);
    }
    EXPECT_EQ(expected, GameMetaData::totalCards());
    GameMetaData::initialize();
    // Other code may hold pointers into the rows, and 400 is an id near the end that a table
    // appended or rebuilt wrongly would miss.
    EXPECT_EQ(GameMetaData::getCardDataByID(400)->cardDataID, 400) << "a second start must leave the rows alone";
}

TEST_F(CardCatalogue, TellsTheSkillsOfLeadersFromAllOthers)
{
    // Few cards have a passive skill and a leader skill at once; a new one has to be added to the
    // list below.
    Ids both;
    std::set<const PassiveSkill*> passives;
    for (const CardData& card : GameMetaData::cardDataByID()) {
        if (card.passiveSkill && card.leaderPassiveSkill) both.push_back(card.cardDataID);
        if (card.passiveSkill) passives.insert(card.passiveSkill);
    }
    EXPECT_THAT(both, ElementsAre(165, 166, 167, 340, 383));
    // Needs its own loop, because a leader skill could be the passive skill of a later card. Cards
    // without a leader skill pass, as null was never inserted.
    for (const CardData& card : GameMetaData::cardDataByID())
        EXPECT_FALSE(passives.contains(card.leaderPassiveSkill)) << card.cardDataID;
}

TEST_F(CardCatalogue, StaysWithinItsRanges)
{
    struct Range {
        int lowest, highest;
    };
    // Lowest and highest cost by stars. The empty entry 0 is never read, because stars are checked
    // first.
    constexpr Range cost[] = {{},       {1, 1},   {3, 3},   {3, 4},   {6, 7},  {9, 11},
                              {11, 12}, {11, 16}, {18, 26}, {21, 26}, {32, 33}};
    // A round of 0 stands for a card without an active skill, which is checked both ways below.
    const std::set<int> rounds = {0, 3, 4, 7, 9, 12, 14, 16, 19, 24, 29};
    const std::set<int> extras = {0, 8, 10, 12, 13, 14, 15, 16};

    for (const CardData& card : GameMetaData::cardDataByID()) {
        SCOPED_TRACE(card.cardDataID);
        // Must stop the test on failure, because the stars index the cost table in the next check.
        ASSERT_TRUE(within(card.star, 1, 10));
        EXPECT_TRUE(within(card.cost(), cost[card.star].lowest, cost[card.star].highest)) << card.cost();
        EXPECT_TRUE(within(card.name.size(), 1, 18));
        EXPECT_TRUE(within(card.details.size(), 1, 57));
        EXPECT_TRUE(within(card.species.size(), 1, 23));
        // Compares two truths: the materials 283 to 315 have no alias, and all other cards must
        // have one.
        EXPECT_EQ(card.alias.empty(), within(card.cardDataID, 283, 315));
        EXPECT_LE(card.alias.size(), 31);
        EXPECT_TRUE(rounds.contains(card.activeSkillRound()));
        EXPECT_TRUE(extras.contains(card.activeSkillExtra()));
        EXPECT_EQ(card.activeSkill == nullptr, card.activeSkillRound() == 0);
        EXPECT_TRUE(within(card.baseATK(), 96, 1939)) << card.baseATK();
        EXPECT_TRUE(within(card.baseHP(), 100, 6181)) << card.baseHP();
        EXPECT_TRUE(within(card.baseRCR(), 8, 998)) << card.baseRCR();
        // Special cards don't grow, so they would fail the lower limits of growth that follow.
        if (isSpecial(card.cardDataID)) continue;
        EXPECT_EQ(card.activeSkill == nullptr, within(card.cardDataID, 9, 12));
        EXPECT_TRUE(within(card.grownATK(), .61, 51.5)) << card.grownATK();
        EXPECT_TRUE(within(card.grownHP(), 3.01, 162.11)) << card.grownHP();
        EXPECT_TRUE(within(card.grownRCR(), .12, 63.2)) << card.grownRCR();
    }
}

TEST_F(CardCatalogue, GrowsInLines)
{
    // The ids from first to last must divide evenly into lines of this many stages, or the
    // arithmetic below would assign cards to the wrong line.
    struct Block {
        int first, last, stages, star;
    };
    // Lines of as many stages each, the first of them with this many stars.
    const Block blocks[] = {{1, 12, 2, 1},    {13, 26, 2, 2},   {27, 30, 4, 3},    {31, 33, 3, 3},   {34, 37, 4, 3},
                            {38, 43, 3, 3},   {44, 47, 4, 3},   {48, 59, 3, 3},    {60, 98, 3, 4},   {99, 143, 3, 5},
                            {144, 185, 3, 6}, {186, 212, 3, 7}, {316, 333, 3, 7},  {334, 339, 2, 8}, {340, 340, 1, 8},
                            {341, 352, 2, 8}, {353, 380, 2, 9}, {381, 390, 1, 10}, {391, 400, 2, 1}};
    // Highest level by stars, for a card that can still grow here and for the last stage in the
    // next table. A three-star card stops at 15 while young but at 30 when it ends its line.
    constexpr int youngCap[] = {0, 5, 10, 15, 30, 50, 50, 50, 50, 50};
    constexpr int grownCap[] = {0, 0, 15, 30, 30, 70, 99, 99, 99, 99, 99};

    for (const auto& [first, last, stages, star] : blocks)
        for (int id = first; id <= last; ++id) {
            SCOPED_TRACE(id);
            // Id 35 in the block from 34 with four stages has stage 1, so its line starts at 34,
            // it has 3 + 1 = 4 stars and it isn't grown yet.
            const int stage = (id - first) % stages;
            const int firstOfLine = id - stage;
            const bool grown = stage == stages - 1;
            const CardData& young = card(firstOfLine);
            const CardData& now = card(id);

            EXPECT_EQ(now.star, star + stage);
            EXPECT_EQ(now.element, young.element);
            EXPECT_EQ(now.alias, young.alias);
            EXPECT_EQ(now.details, young.details);
            // Holds in both directions: card 163 must have a name of its own, and all other cards
            // in these blocks share the name of their first stage.
            EXPECT_EQ(now.name == young.name, id != 163);
            EXPECT_EQ(now.species == young.species, id != 187);
            // Cards 202 and 146 have caps of their own, 45 and 96, where the tables would give 50
            // and 99.
            EXPECT_EQ(now.maxLevel(), id == 202   ? 45
                                      : id == 146 ? 96
                                      : grown     ? grownCap[now.star]
                                                  : youngCap[now.star]);
            // Lines of four stages are left out, since their active skill may change on the way.
            if (stages < 4) {
                EXPECT_EQ(now.activeSkillRound(), young.activeSkillRound());
                EXPECT_EQ(now.activeSkillExtra(), young.activeSkillExtra());
            }

            // The parents are the other ids of the line in ascending order, without the card
            // itself: 34, 36 and 37 for card 35. A line of one stage leaves the list empty.
            Ids partners(stages);
            std::iota(partners.begin(), partners.end(), firstOfLine);
            std::erase(partners, id);
            EXPECT_EQ(now.parentCardIDs, partners);
            // Guardians are tested first, because they are last stages too and would otherwise be
            // expected to end with 0.
            EXPECT_EQ(now.evolveResultCardID, guardians.contains(id) ? 340 : grown ? 0 : id + 1);
        }
}

// Growing up never costs a player anything.
TEST_F(CardCatalogue, GetsStrongerWithEachStage)
{
    // A skill may be gained but not lost. Power is compared only between two different skills of
    // the same type, since other types needn't share a scale. The ASSERT leaves just this lambda,
    // so the remaining checks of the card still run.
    const auto expectBetter = [](const ISkillInfo* young, const ISkillInfo* grown) {
        if (!young) return;
        ASSERT_TRUE(grown);
        if (grown != young && grown->skillType() == young->skillType())
            EXPECT_GT(grown->power(), young->power()) << grown->name();
    };
    for (const CardData& young : GameMetaData::cardDataByID()) {
        if (!growsInto(young, young.cardDataID + 1)) continue;
        SCOPED_TRACE(young.cardDataID);
        const CardData& grown = card(young.evolveResultCardID);
        expectBetter(young.activeSkill, grown.activeSkill);
        expectBetter(young.passiveSkill, grown.passiveSkill);
        expectBetter(young.leaderPassiveSkill, grown.leaderPassiveSkill);
        EXPECT_GT(grown.baseATK(), young.baseATK());
        EXPECT_GT(grown.baseHP(), young.baseHP());
        EXPECT_GT(grown.baseRCR(), young.baseRCR());
        // Compares the top levels as well, because a better start with slower growth or a lower
        // cap could still end up weaker.
        const auto best = bestStats(young), later = bestStats(grown);
        for (std::size_t stat = 0; stat < best.size(); ++stat) EXPECT_GT(later[stat], best[stat]) << stat;
    }
}

// Who evolves the best card of a troop goes on fighting with it at once.
TEST_F(CardCatalogue, StaysNearlyAsStrongWhenItEvolves)
{
    for (const CardData& young : GameMetaData::cardDataByID()) {
        // Mimi is exempt: her hit points reach 184 + 4 * 66.5 = 450, but her next stage starts at
        // 369, below 85 percent of that, 382.5.
        const bool mimi = young.cardDataID == 1;
        if (!growsInto(young, young.cardDataID + 1) || mimi) continue;
        SCOPED_TRACE(young.cardDataID);
        const auto before = bestStats(young), after = firstStats(card(young.evolveResultCardID));
        for (std::size_t stat = 0; stat < before.size(); ++stat) EXPECT_GE(after[stat], .85 * before[stat]) << stat;
    }
}

TEST_F(CardCatalogue, DoublesItsStrengthOverItsLine)
{
    // First cards whose lines are excused from the doubling.
    const std::set<int> older = {1, 19, 27, 99, 105, 340};
    for (const CardData& first : GameMetaData::cardDataByID()) {
        const int id = first.cardDataID;
        // A card that its predecessor grows into isn't the start of a line. The test for id above
        // 1 comes first, because card(0) would follow a null pointer.
        if (isSpecial(id) || older.contains(id) || (id > 1 && growsInto(card(id - 1), id))) continue;
        SCOPED_TRACE(id);
        // Follows the line to its last stage, from 102 over 103 to 104 for example. For a line of
        // one stage it stays on the first card, which then must double by levels alone.
        const CardData* last = &first;
        while (growsInto(*last, last->cardDataID + 1)) last = &card(last->evolveResultCardID);
        const auto begin = firstStats(first), end = bestStats(*last);
        for (std::size_t stat = 0; stat < begin.size(); ++stat) EXPECT_GE(end[stat], 2 * begin[stat]) << stat;
    }
}

TEST_F(CardCatalogue, EvolvesWithTheMaterialsOfItsElement)
{
    // The position in this list picks the material within each family of five, so it must match
    // the order of ids 283 to 287 and of the later families.
    const std::vector<std::string_view> order = {Elements::FIRE, Elements::WATER, Elements::FOREST, Elements::LIGHT,
                                                 Elements::DARK};
    // Cards whose materials differ from the ladder of their element and stars.
    const std::map<int, Materials> exceptions = {{25, {{287, 1}, {289, 1}}},
                                                 {66, {{296, 1}, {290, 2}, {293, 2}}},
                                                 {166, {{301, 2}, {304, 2}, {308, 1}}},
                                                 {172, {{302, 2}, {304, 2}, {309, 1}}},
                                                 {316, {{297, 2}, {304, 2}, {308, 1}}}};
    for (const CardData& card : GameMetaData::cardDataByID()) {
        SCOPED_TRACE(card.cardDataID);
        EXPECT_EQ(card.evolveAble, card.evolveResultCardID != 0);
        if (!card.evolveAble) {
            EXPECT_THAT(card.evolveRequirements, IsEmpty());
            continue;
        }
        // A water card has position 1 and so uses 284, 289, 295, 300, 306 and 311. Large, nova and
        // god are single cards that serve all elements.
        const int of = static_cast<int>(std::ranges::find(order, card.element) - order.begin());
        const int small = 283 + of, spirit = 288 + of, large = 293, core = 294 + of, grand = 299 + of;
        const int nova = 304, chaos = 305 + of, cosmo = 310 + of, god = 315;
        // Indexed by the stars before evolving: a fire card of four stars needs two of 288, two of
        // 293 and one of 294. It ends at nine, because cards of ten stars don't evolve and have
        // left the loop by now.
        const Materials ladder[] = {{},
                                    {{small, 1}},
                                    {{small, 1}, {spirit, 1}},
                                    {{small, 1}, {spirit, 1}, {large, 1}},
                                    {{spirit, 2}, {large, 2}, {core, 1}},
                                    {{large, 2}, {core, 2}, {grand, 1}},
                                    {{core, 2}, {grand, 2}, {nova, 1}},
                                    {{grand, 2}, {nova, 2}, {chaos, 1}},
                                    {{nova, 2}, {chaos, 2}, {cosmo, 1}},
                                    {{chaos, 2}, {cosmo, 2}, {god, 1}}};
        // Guardians and exceptions take precedence over the ladder.
        const Materials& expected = guardians.contains(card.cardDataID)    ? guardians.at(card.cardDataID)
                                    : exceptions.contains(card.cardDataID) ? exceptions.at(card.cardDataID)
                                                                           : ladder[card.star];
        EXPECT_EQ(card.evolveRequirements, expected);
    }
}

TEST_F(CardCatalogue, PricesItsSpecialCards)
{
    // Sell price and enhance value are indexed by stars; entry 0 is unused.
    constexpr int sell[] = {0, 5000, 10000, 20000, 50000, 100000, 200000, 500000, 1000000, 5000000, 10000000};
    constexpr int enhance[] = {0, 5000, 10000, 15000, 30000, 50000, 100000, 200000, 300000, 500000, 1000000};
    // After the first ten cards of a sale or enhance group, which have one to ten stars, the stars
    // repeat in fours.
    constexpr int groupStars[] = {3, 4, 5, 7};
    // One entry for each id from 283 to 315, in families of five with a single card between some
    // of them.
    constexpr int materialStars[] = {1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 3, 4, 4, 4, 4, 4, 5,
                                     5, 5, 5, 5, 6, 7, 7, 7, 7, 7, 8, 8, 8, 8, 8, 9};
    for (const CardData& card : GameMetaData::cardDataByID()) {
        const int id = card.cardDataID;
        SCOPED_TRACE(id);
        const bool forSale = within(id, 213, 242), forEnhance = within(id, 243, 272);
        EXPECT_EQ(card.sellAutoValue, forSale);
        EXPECT_EQ(card.sellFixValue, forSale ? sell[card.star] : 0);
        EXPECT_EQ(card.enchantAutoValue, forEnhance);
        EXPECT_EQ(card.enchantFixValue, forEnhance ? enhance[card.star] : 0);
        if (!isSpecial(id)) continue;

        // The place within the group, from 0. Card 228 has place 15, and (15 - 10) % 4 = 1 gives
        // four stars and so a price of 50000.
        const int place = forSale ? id - 213 : forEnhance ? id - 243 : id - 273;
        EXPECT_EQ(card.star, id >= 283    ? materialStars[id - 283]
                             : place < 10 ? place + 1
                                          : groupStars[(place - 10) % 4]);
        EXPECT_EQ(card.maxLevel(), 1);
        EXPECT_EQ(card.baseHP(), 100);
        EXPECT_EQ(card.baseRCR(), id == 234 || id == 239 || id == 314 ? 100 : 20);
        // Ninety-nine gains must add up to nothing, so the stats of a special card never move.
        EXPECT_EQ(card.grownATK.over(99) + card.grownHP.over(99) + card.grownRCR.over(99), 0);
        EXPECT_FALSE(card.activeSkill || card.passiveSkill || card.leaderPassiveSkill || card.evolveAble);
        EXPECT_THAT(card.parentCardIDs, IsEmpty());
    }
}

// Every column of rows that screens, server and players know.
TEST_F(CardCatalogue, KeepsItsFamousCards)
{
    const CardData& mimi = card(1);
    EXPECT_EQ(mimi.name, "Mimi");
    EXPECT_EQ(mimi.monsterID, 105);
    EXPECT_EQ(mimi.details, "Firecat");
    EXPECT_EQ(mimi.alias, "Cry-Baby Fire Cat");
    EXPECT_EQ(mimi.imageMediumURI(), "cards/medium/1.jpg");

    struct Famous {
        int id;
        std::string_view name;
        int monsterID, cost;
        int active, round, extra, passive, leader;
        int atk, hp, rcr;
        // Gains per level of attack, hit points and recovery; an empty list means three zeros.
        double growth[3];
    };
    const Famous famous[] = {
        {1, "Mimi", 105, 1, 175, 7, 0, 0, 0, 294, 184, 23, {51.5, 66.5, 14.5}},
        {2, "Mimi", 106, 3, 152, 7, 0, 0, 0, 500, 369, 49, {5.42857, 30, 6.57}},
        {30, "Suzaku", 349, 11, 185, 19, 12, 135, 0, 1030, 1859, 272, {1.73, 4.76, .83}},
        {340, "Kohryu", 188, 26, 121, 24, 15, 121, 91, 1000, 2603, 206, {1.02041, 14.54, 1.35}},
        {99, "Kadkade", 91, 9, 40, 19, 12, 172, 0, 832, 1463, 231, {3.63, 9.51, 1.38}},
        {100, "Kadkade", 92, 11, 208, 19, 12, 50, 0, 1040, 1800, 280, {4, 11.26, 1.53}},
        {101, "Kadkade", 93, 14, 209, 19, 12, 173, 0, 1236, 2217, 337, {2.1, 4.64, .62}},
        {213, "Moku", 226, 1, 0, 0, 0, 0, 0, 100, 100, 20, {}},
        {243, "Tytus", 375, 1, 0, 0, 0, 0, 0, 300, 100, 20, {}},
        {273, "Kin Kujaku", 196, 1, 0, 0, 0, 0, 0, 96, 100, 20, {}},
        {283, "Red Small Spirit", 331, 1, 0, 0, 0, 0, 0, 288, 100, 20, {}},
    };
    for (const Famous& known : famous) {
        SCOPED_TRACE(known.id);
        const CardData& now = card(known.id);
        EXPECT_EQ(now.name, known.name);
        EXPECT_EQ(now.monsterID, known.monsterID);
        EXPECT_EQ(now.cost(), known.cost);
        EXPECT_THAT((Ids{skillID(now.activeSkill), now.activeSkillRound(), now.activeSkillExtra(),
                         skillID(now.passiveSkill), skillID(now.leaderPassiveSkill)}),
                    ElementsAre(known.active, known.round, known.extra, known.passive, known.leader));
        EXPECT_THAT((Ids{now.baseATK(), now.baseHP(), now.baseRCR()}), ElementsAre(known.atk, known.hp, known.rcr));
        // Compared without tolerance, so a rate has to be the same double as the one written here.
        EXPECT_THAT(known.growth, ElementsAre(now.grownATK(), now.grownHP(), now.grownRCR()));
    }
    for (const int id : {51, 52, 53}) EXPECT_EQ(skillID(card(id).passiveSkill), 10);
    for (const int id : {180, 181, 182}) EXPECT_EQ(skillID(card(id).leaderPassiveSkill), 11);
}

TEST_F(CardCatalogue, AddsWholeGainsWithoutRaisingThem)
{
    struct Case {
        int base;
        // Refers to the growth inside the card table and must not outlive it.
        const Growth& growth;
        int level, stat;
    };
    // Mimi at level 5 has four gains of 51.5, together exactly 206, so 294 becomes 500 and not
    // 501.
    const Case cases[] = {
        {card(1).baseATK(), card(1).grownATK, 5, 500},       {card(107).baseATK(), card(107).grownATK, 20, 949},
        {card(107).baseATK(), card(107).grownATK, 21, 950},  {card(120).baseRCR(), card(120).grownRCR, 6, 239},
        {card(145).baseATK(), card(145).grownATK, 26, 1322}, {card(20).baseATK(), card(20).grownATK, 30, 396},
        {card(20).baseHP(), card(20).grownHP, 30, 1489},     {card(20).baseRCR(), card(20).grownRCR, 30, 1009},
    };
    for (const Case& now : cases) EXPECT_EQ(now.base + now.growth.over(now.level - 1), now.stat) << now.level;
}
}
