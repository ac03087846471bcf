#include "battle/BattleTest.h"

using testing::ElementsAre;

struct Blows : BattleTest {};

TEST_F(Blows, OfACardHitOneMonsterOrAll)
{
    start({{"fire"}, {"water"}}, {{monster(100000), monster(100000)}});
    EXPECT_EQ(troop().maxHP(), 2000);
    aim(1);
    move({{"fire", 3}, {"heart", 3}});
    EXPECT_THAT(lives(), ElementsAre(100000, 98800));
    move({{"fire", 5}});
    EXPECT_THAT(lives(), ElementsAre(98560, 97360));
}
