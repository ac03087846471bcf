#include "rules/ComputeUtil.h"

#include <gtest/gtest.h>

using namespace ComputeUtil;

TEST(BattleFormulas, CombosAreWorthMoreTheLargerAndTheMoreTheyAre)
{
    EXPECT_EQ(computeAttackEachCombo(100, 2), 0);
    EXPECT_EQ(computeAttackEachCombo(100, 3), 100);
    EXPECT_DOUBLE_EQ(computeAttackEachCombo(100, 5), 144);
    EXPECT_EQ(combuteAttackByCombo(1000, 4), 1727); // just below 1728
    EXPECT_EQ(combuteAttackByCombo(244, 2), 292);
    EXPECT_EQ(combuteAttackByCombo(1200, 0), 1000);
}

TEST(BattleFormulas, ElementsBeatEachOtherInARing)
{
    struct Case {
        const char *from, *to;
        bool loses, wins;
    };
    for (const auto& [from, to, loses, wins] : {Case{"fire", "forest", true, false},
                                                {"forest", "water", true, false},
                                                {"water", "fire", true, false},
                                                {"forest", "fire", false, true},
                                                {"water", "forest", false, true},
                                                {"fire", "water", false, true},
                                                {"light", "dark", true, false},
                                                {"dark", "light", true, false},
                                                {"light", "light", false, false},
                                                {"heart", "fire", false, false}})
    {
        EXPECT_EQ(checkLoseWay(from, to), loses) << from << " against " << to;
        EXPECT_EQ(checkWinWay(from, to), wins) << from << " against " << to;
    }
}
