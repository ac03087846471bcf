#include "battle/BattleTest.h"
#include "battle/presentation/AnimateImageText.h"
#include "display/FontBook.h"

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

TEST_F(Blows, LeaveNumbersThatCanBeRead)
{
    fontBook::add("Latin", "/usr/share/fonts/truetype/lato/Lato-Black.ttf");
    for (int turn = 0; turn < 100; ++turn) {
        const auto field = game->addChild(make<Container>());
        std::vector<Ref<AnimateImageText>> numbers;
        for (const double monster : {110, 320, 530}) {
            numbers.push_back(field->addChild(make<AnimateImageText>("72,666", 0xFFFFFF, 36, "Latin")));
            numbers.back()->moveTo(monster, 180);
            numbers.back()->bounceOut();
        }
        pass(700ms);
        for (std::size_t i = 1; i < numbers.size(); ++i)
            EXPECT_LT(numbers[i - 1]->bounds(nullptr).right(), numbers[i]->bounds(nullptr).x);
        field->destroy();
    }
}
