#include "battle/BattleTest.h"
#include "battle/combatants/PlayerHeroView.h"
#include "battle/presentation/AnimateImageText.h"
#include "battle/presentation/GameAnimateViewController.h"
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

TEST_F(Blows, ShakeAMonsterByTheirForceHoweverLittleLifeItHas)
{
    const struct {
        double life, blow, shake;
    } cases[] = {{1000, 10, 2}, {1000, 500, 5}, {10, 5000, 10}, {0, 500, 5}, {0, 0, 0}};
    start({{}}, {{monster(1000)}});
    auto& victim = monsterAt(0);
    const Node& picture = *static_cast<Container*>(victim.view())->childAt(0);
    for (const auto& c : cases) {
        victim.hp(c.life);
        victim.updateHPStatus();
        pass(2s);
        victim.attackNoDeffence(c.blow);
        victim.updateHPStatus();
        frame(0.03s);
        EXPECT_NEAR(-picture.x(), c.shake, 0.01) << c.blow << " on " << c.life;
    }
}

TEST_F(Blows, LeaveNumbersThatCanBeRead)
{
    fontBook::add("Latin", "/usr/share/fonts/truetype/lato/Lato-Black.ttf");
    for (int turn = 0; turn < 100; ++turn) {
        const auto field = game->addChild(make<Container>());
        std::vector<Rect> places;
        for (int card = 0; card < 3; ++card)
            for (const double monster : {110, 320, 530}) {
                const auto number = field->addChild(make<AnimateImageText>("72,666", 0xFFFFFF, 36, "Latin"));
                number->moveTo(monster, turn % 2 == 0 ? 180 : 80); // monsters stand lower than an opponent
                number->bounceOut();
            }
        pass(200ms); // at the top of their bounce
        for (const auto& number : field->children()) EXPECT_GE(number->bounds(nullptr).middle().y, 14);
        pass(700ms);
        for (const auto& number : field->children()) {
            Rect place = number->bounds(nullptr);
            EXPECT_TRUE(place.x >= 0 && place.right() <= 641);
            place.height *= 0.7; // digits are lower than a line
            place.width += 5;    // side by side they would read as one
            for (const auto& other : places) EXPECT_TRUE(place.intersection(other).empty());
            places.push_back(place);
        }
        EXPECT_EQ(places.size(), 9);
        field->destroy();
    }
}

TEST_F(Blows, OfMonstersAreToldAboveEachOtherInThePlaceOfTheRecovery)
{
    auto striker = monster(1000);
    striker.attackTurn = 1;
    striker.attackValue = 100;
    start({{}}, {{striker, striker, striker}});
    const auto& recovery = static_cast<PlayerHeroView*>(troop().view())->statusBarView->Root_Text->children().at(1);
    beginMove({});
    constexpr Seconds fading = 0.1s;
    constexpr double digits = 28;
    Seconds told{};
    std::map<const Node*, Seconds> losses;
    for (int i = 0; i < 200; ++i) {
        pass(50ms);
        std::vector<double> lines;
        for (const auto& node : battle().gameAnimateViewController->view->children()) {
            if (!node->text().starts_with('-')) continue;
            losses[node.get()] += 50ms;
            if (node->scaleX() == 1) lines.push_back(node->y());
        }
        for (std::size_t next = 1; next < lines.size(); ++next) EXPECT_GE(lines[next] - lines[next - 1], digits);
        if (lines.empty()) continue;
        told += 50ms;
        if (told > fading) EXPECT_EQ(recovery->alpha(), 0) << told.count();
    }
    EXPECT_EQ(losses.size(), 3);
    for (const auto& [node, time] : losses) EXPECT_GE(time, 0.6s);
    EXPECT_EQ(recovery->alpha(), 1);
}
