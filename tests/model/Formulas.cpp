/*
 * Pins the numbers of the game's formulas for levels, prices, energy, troop cost, skill turns and
 * card stats. The functions that take one int are listed in a table and run by one loop, while
 * relations between levels and the growth of real cards have tests of their own. Only the last
 * test needs GameMetaData, because UserCard takes its stats from there.
 */
#include "model/GameCalculations.h"
#include "model/GameMetaData.h"
#include "model/UserCard.h"

#include <gtest/gtest.h>
#include <limits>

namespace {
struct Formula {
    const char* name;
    // A plain function pointer, so a formula must take one int and return an int to fit the table.
    int (*value)(int);
    std::vector<std::pair<int, int>> cases;
};

TEST(Formulas, GiveTheAgreedNumbers)
{
    using namespace GameCalculations;
    // Each pair is an input and its result. Accumulated EXP sums the card EXP of the levels below:
    // 100 + 200 + 350 + 550 = 1200 at level 5. Card EXP is 0 at level 99, since no level follows.
    const Formula formulas[] = {
        {"card EXP",
         getEXPRequiredForNextLevel,
         {{0, 0},
          {1, 100},
          {2, 200},
          {3, 350},
          {4, 550},
          {5, 750},
          {10, 2350},
          {49, 31800},
          {50, 32900},
          {98, 99800},
          {99, 0}}},
        {"accumulated EXP", getAccomExp, {{0, 0}, {1, 0}, {2, 100}, {3, 300}, {5, 1200}}},
        {"player EXP",
         getPlayerEXPRequiredForNextLevel,
         {{0, 0}, {1, 50}, {2, 100}, {3, 200}, {4, 300}, {7, 650}, {10, 1200}, {99, 50750}, {100, 51600}}},
        {"material EXP", getEnchantEXPGainByCardLevel, {{1, 100}, {98, 99800}, {99, 101450}}},
        {"enhance cost", getEnchantCostByCardLevel, {{1, 100}, {30, 3000}}},
        {"sell price",
         getSellPriceByCardLevel,
         {{0, 0}, {1, 100}, {2, 150}, {3, 200}, {10, 750}, {50, 4550}, {99, 9900}}},
        {"evolve cost",
         getEvolveCardCostByStarLevel,
         {{0, 0},
          {1, 1000},
          {2, 2000},
          {3, 5000},
          {4, 10000},
          {5, 20000},
          {6, 30000},
          {7, 50000},
          {8, 100000},
          {9, 200000},
          {10, 0},
          {11, 0},
          {-1, 0}}},
        {"energy", getPlayerEnergyByLevel, {{1, 20}, {2, 21}, {3, 21}, {4, 22}, {99, 69}, {100, 70}, {200, 120}}},
        {"troop cost",
         getPlayerCostByLevel,
         {{0, 8},
          {1, 10},
          {2, 10},
          {3, 12},
          {5, 14},
          {99, 108},
          {100, 108},
          {101, 112},
          {102, 112},
          {103, 116},
          {149, 208},
          {150, 208},
          {151, 214},
          {153, 220},
          {200, 358}}},
    };
    for (const auto& formula : formulas) {
        for (const auto& [level, value] : formula.cases)
            EXPECT_EQ(formula.value(level), value) << formula.name << level;
        // The results don't matter here; the calls are made so that an overflow at either end of
        // int would show.
        for (const int extreme : {std::numeric_limits<int>::min(), std::numeric_limits<int>::max()})
            formula.value(extreme); // the sanitizers watch
    }
}

TEST(Formulas, EachLevelOfAPlayerRaisesEitherEnergyOrCost)
{
    using namespace GameCalculations;
    // Starts at 2, because each level is compared with the one before. From 2 to 3 the energy
    // stays at 21 while the cost rises from 10 to 12.
    for (int level = 2; level < 400; ++level) {
        EXPECT_EQ(getPlayerEnergyByLevel(level) > getPlayerEnergyByLevel(level - 1), level % 2 == 0) << level;
        EXPECT_EQ(getPlayerCostByLevel(level) > getPlayerCostByLevel(level - 1), level % 2 == 1) << level;
    }
}

TEST(Formulas, SkillsChargeFasterWithTheirLevel)
{
    // The full number of turns, then the turns at skill levels 1 to 10. At level 10 half of them
    // remain, rounded up: 7 becomes 4 and 29 becomes 15.
    const std::vector<std::pair<int, std::vector<int>>> turns{
        {0, {0, 0, 0, 0, 0, 0, 0, 0, 0, 0}},
        {3, {3, 3, 3, 3, 3, 3, 2, 2, 2, 2}},
        {4, {4, 4, 4, 4, 4, 3, 3, 3, 3, 2}},
        {7, {7, 7, 7, 6, 6, 6, 5, 5, 4, 4}},
    };
    for (const auto& [full, byLevel] : turns)
        for (int level = 1; level <= 10; ++level)
            EXPECT_EQ(GameCalculations::getActiveSkillRoundBySkillLevel(level, full), byLevel[level - 1])
                << full << " turns at skill level " << level;
    EXPECT_EQ(GameCalculations::getActiveSkillRoundBySkillLevel(2, 29), 28);
    EXPECT_EQ(GameCalculations::getActiveSkillRoundBySkillLevel(10, 29), 15);
    // Level 0 lies below the first level and takes one turn more than the full number.
    EXPECT_EQ(GameCalculations::getActiveSkillRoundBySkillLevel(0, 4), 5);
}

TEST(Formulas, ACardGrowsByWholeNumbersWhereItsTableSaysSo)
{
    GameMetaData::initialize();
    // Level 0 counts as level 1. At level 2 card 1 has 294 + 51.5 = 345.5 attack, which shows as
    // 346, while level 5 gives exactly 500.
    const struct {
        int card, level, ATK, HP, RCR; // 0: any
    } cases[] = {
        {1, 0, 294, 184, 23}, {1, 1, 294, 184, 23},      {1, 2, 346, 251, 38},
        {1, 5, 500, 450, 81}, {20, 30, 396, 1489, 1009}, {107, 20, 949, 0, 0},
        {107, 21, 950, 0, 0}, {120, 6, 0, 0, 239},       {145, 26, 1322, 0, 0},
    };
    // One card is used for all cases, so its stats must follow each change of id and level.
    const auto card = make<UserCard>();
    for (const auto& expected : cases) {
        card->cardDataID(expected.card);
        card->level = expected.level;
        // Skips columns written as 0, so a stat that really is 0 can't be checked with this table.
        const auto check = [&](int value, int wanted) {
            if (wanted) EXPECT_EQ(value, wanted) << "card " << expected.card << " at level " << expected.level;
        };
        check(card->ATK(), expected.ATK);
        check(card->HP(), expected.HP);
        check(card->RCR(), expected.RCR);
    }
    // An id that isn't in the table leaves the card without data, and its stats must then be 0 and
    // not follow the null pointer.
    card->cardDataID(9999);
    EXPECT_EQ(card->cardData(), nullptr);
    EXPECT_EQ(card->ATK() + card->skillRound(), 0);
}
}
