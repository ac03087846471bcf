#include "rules/TroopTotals.h"
#include "model/GameMetaData.h"

#include <gtest/gtest.h>

namespace {
Ref<UserCard> card(int kind)
{
    GameMetaData::initialize();
    const auto card = make<UserCard>();
    card->cardDataID(kind);
    card->level = 1;
    return card;
}
constexpr int ardentina = 354; // of fire; leads all elements to attack up 200%
constexpr int cat = 1;         // of fire, without such skills

TEST(TroopTotals, CountOnlyTheLeadersAndTheCompanionsLeaderSkill)
{
    const int strong = card(ardentina)->ATK(), weak = card(cat)->ATK();
    struct Case {
        Troop troop;
        Ref<UserCard> companion;
        int times;
    };
    for (const auto& [troop, companion, times] : {Case{{card(cat), card(ardentina)}, {}, 1},
                                                  {{card(ardentina), card(cat)}, {}, 3},
                                                  {{card(cat)}, card(ardentina), 3}})
    {
        const TroopTotals totals(troop, "water", companion);
        EXPECT_EQ(totals.ATK("fire").plain, strong + weak);
        EXPECT_EQ(totals.ATK("fire").raised, times * (strong + weak));
        EXPECT_EQ(totals.ATK("dark").raised, 0);
    }
}

TEST(TroopTotals, RaiseEachCardByThePlayersElementAndDropItsFraction)
{
    const Troop troop{card(cat), nullptr, card(cat), nullptr, card(cat)};
    const int rcr = card(cat)->RCR();
    ASSERT_NE(rcr * 13 % 10, 0) << "this card has no fraction to drop";
    EXPECT_EQ(TroopTotals(troop, "forest").RCR().raised, 3 * (rcr * 13 / 10));
    EXPECT_EQ(TroopTotals(troop, "fire").RCR().raised, 3 * rcr);
}
}
