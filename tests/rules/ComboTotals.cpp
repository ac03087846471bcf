#include "rules/ComboTotals.h"

#include "model/GameValue.h"
#include "rules/ComputeUtil.h"

#include <gmock/gmock.h>

using testing::Each;
using testing::Eq;

namespace {
PuzzleToCardAttackData combo(const std::string& element, int gems)
{
    return {BoomDiamonds(gems, DiamondData{0, 0, element}), element};
}

/// Special gems that take these with them.
PuzzleToCardAttackData blast(const std::vector<std::string>& elements)
{
    PuzzleToCardAttackData data{{{0, 0, "specialrow"}}, "special"};
    for (const auto& element : elements) data.boomDiamondDatas.push_back({0, 0, element});
    return data;
}

/// Two cards of fire, one of water.
const ComboTroop troop{{"fire", "water", "fire"}, {100, 200, 50}, 80};
}

TEST(ComboTotals, EachCardGathersTheCombosOfItsElement)
{
    const ComboTotals totals({combo("fire", 3), combo("fire", 5), combo("light", 4)}, troop, 2);
    ASSERT_TRUE(totals.cardComboDatas[0] && totals.cardComboDatas[2]);
    EXPECT_FALSE(totals.cardComboDatas[1]);
    EXPECT_DOUBLE_EQ(totals.cardComboDatas[0]->baseAttack, 244);
    EXPECT_DOUBLE_EQ(totals.cardComboDatas[2]->baseAttack, 122);
    EXPECT_EQ(totals.cardComboDatas[0]->numBoom, 5);
    EXPECT_EQ(ComputeUtil::combuteAttackByCombo(244, 2), 292);
}

TEST(ComboTotals, HeartsHealAndRememberTheirFirstCombo)
{
    const ComboTotals totals({combo("heart", 3), combo("heart", 4)}, troop, 2);
    EXPECT_DOUBLE_EQ(totals.heartComboData->baseAttack, 80 + 96);
    EXPECT_EQ(totals.heartComboData->numBoom, 3);
    EXPECT_THAT(totals.cardComboDatas, Each(Eq(std::nullopt)));
}

TEST(ComboTotals, SpecialGemsCountForWhatHasGoneOffBefore)
{
    const ComboTotals before({blast({"fire", "fire"})}, troop, 1);
    EXPECT_FALSE(before.hits());

    const ComboTotals after({combo("fire", 3), blast({"fire", "fire", "water"})}, troop, 2);
    EXPECT_DOUBLE_EQ(after.cardComboDatas[0]->baseAttack, 100 + 120); // as four gems
    EXPECT_EQ(after.cardComboDatas[0]->numBoom, 4);
    EXPECT_FALSE(after.cardComboDatas[1]);
}

TEST(ComboTotals, AStageMayAskForMore)
{
    struct Case {
        int condition;
        std::vector<PuzzleToCardAttackData> combos;
        int combo;
        bool attacks;
    };
    using namespace GameValue;
    for (const auto& [condition, combos, number, attacks] :
         {Case{CONDITION_BREAK_5_GEM, {combo("fire", 4)}, 1, false},
          {CONDITION_BREAK_5_GEM, {combo("fire", 5)}, 1, true},
          {CONDITION_COMBO_6, {combo("fire", 5)}, 5, false},
          {CONDITION_COMBO_6, {combo("fire", 3)}, 6, true},
          {CONDITION_2_COMBO_PER_ELEMENT, {combo("fire", 3), combo("water", 3)}, 2, false},
          {CONDITION_2_COMBO_PER_ELEMENT, {combo("fire", 3), blast({"fire"})}, 2, true},
          {CONDITION_SHARE_LIFE, {combo("fire", 3)}, 1, true}})
    {
        ComboTotals totals(combos, troop, number);
        EXPECT_EQ(totals.applyCondition(condition), attacks) << condition;
        EXPECT_EQ(totals.cardComboDatas[0]->baseAttack > 0, attacks) << condition;
    }
}
