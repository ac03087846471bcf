#include "battle/BattleTest.h"
#include "battle/board/PuzzleViewController.h"
#include "battle/screen/SettingBarViewController.h"
#include "battle/turn/PlayerAttackStepController.h"
#include "model/ResumeManager.h"

using testing::ElementsAre;
using testing::SizeIs;

/// Battles whose game was killed stand again as they were left.
struct Resuming : BattleTest {
    // Skills of the catalogue.
    static constexpr int attackAll2000 = 57, attackUp40 = 43, heal9Turns = 37, fireToHeart = 256, stopTurns = 45,
                         protect25 = 29;

    Resuming() { player->id("1001"); }

    static MonsterData rich(double hp)
    {
        auto rich = monster(hp);
        rich.rewardCoin = 50;
        rich.rewardCardID = 7;
        return rich;
    }
    static int gold() { return battle().settingBarViewController->coin(); }

    /// Begins a turn and lets it go on until something is so.
    void moveUntil(const std::vector<Combo>& combos, const std::function<bool()>& isSo)
    {
        beginMove(combos);
        for (int i = 0; i < 1000 && !isSo(); ++i) pass(50ms);
        ASSERT_TRUE(isSo());
    }
};

TEST_F(Resuming, LifeBoardCountdownsAndBuffsAreThoseOfTheLastTurn)
{
    auto striker = caster(protect25);
    striker.attackTurn = 2;
    start({{.active = attackUp40}, {.active = heal9Turns, .round = 9}, {.active = stopTurns}, {.active = fireToHeart}},
          {{monster(1000)}, {striker, rich(50'000), monster(50'000)}});
    move({{"light"}});
    for (const int slot : {0, 1, 2}) use(slot);
    move({{"light"}, {"heart"}});

    const auto before = battle().state();
    ASSERT_THAT(before.playerBuffLists, SizeIs(2));
    ASSERT_THAT(before.monsters.at(1).monbufflists, SizeIs(1));
    for (int life = 0; life < 2; ++life) {
        resume();
        const auto after = battle().state();
        EXPECT_EQ(after.puzzleLists, before.puzzleLists);
        EXPECT_EQ(after.playerhp, before.playerhp);
        EXPECT_EQ(after.playercardturnLists, before.playercardturnLists);
        EXPECT_EQ(after.playerBuffLists, before.playerBuffLists);
        EXPECT_EQ(after.monsters, before.monsters);
        EXPECT_EQ(after.currentbattleindex, 1);
        EXPECT_EQ(after.numcoin, before.numcoin);
        battle().saveState();
    }
    move();
    EXPECT_THAT(battle().state().monsters.at(2).monbufflists, SizeIs(1)) << "each curse ages by itself";
}

TEST_F(Resuming, ABeatenMonsterStaysAwayAndItsGoldCountsOnce)
{
    start({{}, {.element = "fire", .active = attackAll2000}}, {{rich(1000), monster(100'000), rich(2000)}});
    moveUntil({{"light", 5}}, [] { return stage().monsters().size() == 2; });
    const double life = monsterAt(0).hp();
    resume();
    EXPECT_THAT(lives(), ElementsAre(100'000, 2000)) << "the others stand as before the move";
    EXPECT_LT(life, 100'000);
    EXPECT_EQ(gold(), 50);

    use(1);
    EXPECT_EQ(gold(), 100);
    resume();
    EXPECT_THAT(lives(), ElementsAre(98'000));
    EXPECT_EQ(gold(), 100);
    EXPECT_EQ(battle().settingBarViewController->card(), 2);
}

TEST_F(Resuming, AMonsterThatASkillHasJustFelledDropsItsGoldOnce)
{
    start({{.active = attackAll2000}}, {{rich(1000), monster(100'000)}});
    press(0);
    for (int i = 0; i < 100 && ResumeManager::core().state().monsters.at(0).hp > 0; ++i) pass(50ms);
    EXPECT_EQ(gold(), 0) << "it still lies there";
    for (int life = 0; life < 3; ++life) {
        resume();
        EXPECT_THAT(lives(), ElementsAre(98'000));
        EXPECT_EQ(gold(), 50);
        EXPECT_EQ(battle().settingBarViewController->card(), 1);
        if (life > 0) move();
    }
}

TEST_F(Resuming, AStageWithoutAnybodyLeftIsOver)
{
    start({{}}, {{monster(1000)}, {monster(1000)}});
    for (const int next : {1, 2}) {
        moveUntil({{"light"}}, [] { return stage().monsters().empty(); });
        resume();
        EXPECT_EQ(left, next == 2 ? "modulesetting" : "");
        if (next == 1) EXPECT_THAT(lives(), ElementsAre(1000));
    }
}

TEST_F(Resuming, ABattleThatWasLeftIsForgottenWhateverGoesOnInIt)
{
    start({{}}, {{striker(50'000)}});
    battle().mainGameViewController->showMenu();
    auto& menu = *battle().mainGameViewController->childViewControllers().back()->view();
    beginMove({{"light"}});
    for (const char* button : {"leave", "ok"}) {
        ASSERT_TRUE(Stage::tap(*named(menu, button)));
        pass(1s);
    }
    EXPECT_EQ(left, "modulesetting");
    pass(10s);
    EXPECT_FALSE(ResumeManager::core().CheckResume());
}

TEST_F(Resuming, AFormThatHasJustComeStillChargesItsSkill)
{
    constexpr int slowerMonsters = 149, transforms = 4;
    start({{.active = attackAll2000, .passive = slowerMonsters}},
          {{monster(1000), caster(protect25, 5), caster(protect25, 5)}}, {transforms});
    const auto countdown = [] { return monsterAt(0).activeSkillBuff()->remainTurn(); };
    resume();
    use(0);
    const int charging = countdown();
    EXPECT_GT(charging, 5);
    resume();
    EXPECT_EQ(countdown(), charging);
}

TEST_F(Resuming, ACurseStillHoldsThePlayerBack)
{
    const auto turns = [this](bool killed) {
        GameInitialData::play_turn = 0;
        start({{}}, {{caster(stopTurns, 9)}});
        monsterAt(0).activeSkillBuff()->remainTurn(1);
        moveUntil({}, [] { return battle().playerAttackStepController->skipsTurn(); });
        killed ? resume() : rest();
        return GameInitialData::play_turn;
    };
    const int played = turns(false);
    EXPECT_GT(played, 1);
    EXPECT_EQ(turns(true), played);
}

TEST_F(Resuming, ASkillThatStillChangesGemsIsNotSpent)
{
    start({{.active = fireToHeart}}, {{monster(100'000)}});
    auto& skill = troop().activeSkillBuffs[0];
    skill->instantTurn();
    move();
    const auto board = battle().puzzleViewController->getPuzzle();
    skill->clickActiveSkill();
    pass(700ms);
    resume();
    EXPECT_TRUE(troop().activeSkillBuffs[0]->isReadyToUse());
    EXPECT_EQ(battle().puzzleViewController->getPuzzle(), board);

    troop().activeSkillBuffs[0]->clickActiveSkill();
    rest();
    resume();
    EXPECT_FALSE(troop().activeSkillBuffs[0]->isReadyToUse());
    for (const auto& column : battle().puzzleViewController->getPuzzle())
        for (const auto& gem : column) EXPECT_NE(gem, "fire");
}
