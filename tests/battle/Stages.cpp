#include "api/AnsweringServer.h"
#include "battle/BattleTest.h"
#include "battle/combatants/MonsterHero.h"
#include "battle/screen/SettingBarViewController.h"
#include "model/ArdentideSetting.h"

using testing::ElementsAre;

/// The special rules of a stage, as the server numbers them.
struct StageRules : BattleTest {
    /// A troop of two cards, of light and of fire, which strike for 1000 each.
    void begin(int condition, const std::vector<MonsterData>& monsters)
    {
        start({{}, {.element = "fire"}}, {monsters}, {condition});
    }
};

TEST_F(StageRules, AnOrdinaryStageTakesEveryBlow)
{
    begin(0, {monster(10'000)});
    move({{"light"}});
    EXPECT_THAT(lives(), ElementsAre(9000));
}

TEST_F(StageRules, OnlyLargeCombosStrike)
{
    begin(1, {monster(10'000)});
    move({{"light", 4}, {"light", 3}});
    EXPECT_THAT(lives(), ElementsAre(10'000));
    move({{"light", 5}});
    EXPECT_THAT(lives(), ElementsAre(8560));
}

TEST_F(StageRules, OnlySixCombosStrike)
{
    begin(2, {monster(10'000)});
    move({{"light"}, {"heart"}, {"water"}, {"heart"}, {"water"}});
    EXPECT_THAT(lives(), ElementsAre(10'000));
    move({{"light"}, {"heart"}, {"water"}, {"heart"}, {"water"}, {"water"}});
    EXPECT_THAT(lives(), ElementsAre(10'000 - 2488));
}

TEST_F(StageRules, AnElementNeedsTwoCombos)
{
    begin(3, {monster(10'000)});
    move({{"light"}, {"fire"}});
    EXPECT_THAT(lives(), ElementsAre(10'000));
    move({{"light"}, {"fire"}, {"light"}});
    EXPECT_THAT(lives(), ElementsAre(10'000 - 2880));
}

TEST_F(StageRules, AMonsterChangesItsFormAndDropsAtTheEnd)
{
    auto first = monster(500), second = monster(700), last = monster(900);
    first.rewardCoin = second.rewardCoin = 30;
    begin(4, {first, second, last});
    EXPECT_THAT(lives(), ElementsAre(500));
    move({{"light"}});
    EXPECT_THAT(lives(), ElementsAre(700));
    move({{"light"}});
    EXPECT_THAT(lives(), ElementsAre(900));
    EXPECT_EQ(battle().settingBarViewController->coin(), 0);
    move({{"light"}});
    EXPECT_EQ(battle().settingBarViewController->coin(), 60);
    EXPECT_EQ(left, "modulesetting");
}

TEST_F(StageRules, AReviverRaisesTheDeadInsteadOfStriking)
{
    begin(5, {monster(500), striker(5000, 10), monster(500)});
    for (const int place : {0, 2}) monsterAt(place).hp(0);
    const double whole = troop().hp();
    move();
    EXPECT_THAT(lives(), ElementsAre(500, 5000, 500)) << "each at its old place";
    EXPECT_EQ(troop().hp(), whole);
    move();
    EXPECT_EQ(troop().hp(), whole - 10);
}

TEST_F(StageRules, TwoReviversRaiseEachOther)
{
    begin(8, {striker(500, 10), striker(5000, 10)});
    monsterAt(1).hp(0);
    move();
    EXPECT_THAT(lives(), ElementsAre(500, 5000)) << "the first raises the second, too";
}

TEST_F(StageRules, AGuardedMonsterIsSafeWhileAnotherStands)
{
    for (const int condition : {6, 7}) {
        begin(condition, {monster(5000), monster(5000)});
        move({{"light", 5}});
        EXPECT_THAT(lives(), ElementsAre(5000 - 1440, 5000));
        monsterAt(0).hp(1);
        move({{"light", 5}});
        EXPECT_THAT(lives(), ElementsAre(5000));
        move({{"light", 5}});
        EXPECT_THAT(lives(), ElementsAre(5000 - 1440));
    }
}

TEST_F(StageRules, MonstersShareTheirLife)
{
    begin(9, {monster(5000), monster(5000), monster(5000)});
    aim(1);
    move({{"light"}, {"heart"}, {"water"}}); // 1440
    EXPECT_THAT(lives(), ElementsAre(4520, 4520, 4520));
    monsterAt(0).heal(300);
    EXPECT_THAT(lives(), ElementsAre(4620, 4620, 4620));
}

TEST_F(StageRules, PicturesAreAsLargeAsTheirKind)
{
    writePicture("monster/1.png", 200, 350);
    std::vector<MonsterData> kinds;
    for (const int display : {1, 2, 3, 4}) kinds.emplace_back(monster(100)).display = display;
    begin(0, kinds);
    std::vector<long> widths;
    for (int place = 0; place < 4; ++place) widths.push_back(std::lround(monsterAt(place).monster_Hero().width()));
    EXPECT_THAT(widths, ElementsAre(107, 160, 161, 220));
}

TEST_F(StageRules, ABossIsAsLargeAsTheFieldAndWhole)
{
    writePicture("monster/1.png", 350, 350);
    auto boss = monster(1000), squire = monster(1000);
    boss.display = MonsterStageController::DISPLAY_BOSS;
    boss.height = 3;
    for (const auto& field : {std::vector{boss}, {boss, squire}}) {
        start({{}}, {field});
        const Rect shown = monsterAt(0).view()->bounds(nullptr);
        EXPECT_NEAR(shown.y, 0, 1);
        EXPECT_NEAR(shown.bottom(), 300, 1) << "the cards begin below";
    }
}

/// A level from its first stage to its end.
struct Levels : BattleTest {};

TEST_F(Levels, LeadFromStageToStageAndEndWithTheLast)
{
    auto rich = monster(500);
    rich.rewardCoin = 40;
    rich.rewardCardID = 7;
    start({{}}, {{rich, monster(500)}, {monster(500)}, {monster(2500)}});
    move({{"light", 5}});
    EXPECT_EQ(stage().currentBattleIndex(), 1);
    EXPECT_EQ(battle().settingBarViewController->coin(), 40);
    EXPECT_EQ(battle().settingBarViewController->card(), 1);
    move({{"light"}});
    EXPECT_EQ(stage().currentBattleIndex(), 2);
    EXPECT_THAT(lives(), ElementsAre(2500));
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(left, "") << i;
        move({{"light"}});
    }
    EXPECT_EQ(left, "modulesetting");
    EXPECT_EQ(GameInitialData::summarycard_list[1], "null");
}

TEST_F(Levels, OfSurvivalOfferNoNewLife)
{
    player->lifeBottle(3);
    auto killer = monster(500);
    killer.attackTurn = 1;
    killer.attackValue = 5000;
    for (const bool isSurvival : {false, true}) {
        survival = isSurvival;
        start({{}}, {{killer}});
        move();
        EXPECT_EQ(troop().hp(), 0);
        pass(8s);
        EXPECT_EQ(named(*game, "ok")->visible(), !survival);
        EXPECT_EQ(named(*game, "accept")->visible(), survival);
    }
}

TEST_F(Levels, ANewLifeFindsTheMonstersAsTheirTurnHasLeftThem)
{
    AnsweringServer server{[](const auto&) { return "<r success='true'><lifebottle>0</lifebottle></r>"; }};
    ArdentideSetting::baseURL = server.address;
    player->lifeBottle(1);
    constexpr int protect25 = 29;
    auto killer = caster(protect25);
    killer.attackTurn = 2;
    killer.attackValue = 5000;
    start({{}}, {{killer}});
    move();
    const auto& buffs = monsterAt(0).activeSkillController()->slots;
    ASSERT_TRUE(buffs.hasBuffProtectPercent());
    buffs.all().front()->aliveActiveRound = 1;
    move();
    ASSERT_TRUE(troop().isDeath());
    pass(8s);
    Stage::tap(*named(*game, "ok"));
    for (Seconds waited{}; waited < 10s && !mayMove(); waited += 0.1s) pass(0.1s);
    EXPECT_EQ(troop().hp(), troop().maxHP());
    EXPECT_FALSE(buffs.hasBuffProtectPercent()) << "its last round is over";
}
