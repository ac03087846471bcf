#include "api/AnsweringServer.h"
#include "battle/BattleTest.h"
#include "battle/board/PuzzleUtil.h"
#include "battle/board/PuzzleViewController.h"
#include "battle/duel/ActiveSkillOpponentArchiveController.h"
#include "battle/duel/DuelGameAnimateViewController.h"
#include "battle/duel/OpponentHeroViewController.h"
#include "battle/duel/OpponentStepController.h"
#include "battle/presentation/BattleAnimationViewControll.h"
#include "battle/presentation/ComboParticle.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/screen/CardStatusSprite.h"
#include "battle/screen/MessagePopup.h"
#include "display/FontBook.h"
#include "display/Movie.h"
#include "display/MovieArchive.h"
#include "display/TextField.h"
#include "model/ArdentideSetting.h"
#include "model/WordDataManager.h"

namespace {
constexpr int attackAll200 = 136, attackOne = 21, poison5 = 17, healing = 9, stoppedTurn = 45, copyOfOwn = 119;
constexpr int attackUp7 = 43, attackUp10 = 99, shield3 = 23, healing9 = 37, fullLife2 = 183, moreCombos = 60;

/// A turn that hurts nobody.
AllDuelPackageData quietTurn()
{
    AllDuelPackageData turn;
    turn.updatePlayerData.hp = turn.updateOpponentData.hp = 5000;
    return turn;
}

template <class Kind>
bool shows(const Container& layer)
{
    return std::ranges::any_of(layer.children(),
                               [](Node* node) { return dynamic_cast<Kind*>(node) && node->visible(); });
}

struct Duel : BattleTest {
    Duel()
    {
        ArdentideSetting::baseURL = server.address;
        startDuel({{.active = healing}, {}});
    }

    AnsweringServer server{[](const auto&) { return R"({"success": 1, "data": {}})"; }};

    /// Whether the player gets to move after the opponent's turn, and within bearable time.
    bool replays(const AllDuelPackageData& turn)
    {
        bool isOver = false;
        const auto opponent = make<OpponentStepController>();
        opponent->startTurn(turn.toText(), {"the replay", &*opponent, [&isOver] { isOver = true; }});
        for (Seconds passed{}; !isOver && passed < 40s; passed += 0.5s) pass(0.5s);
        opponent->destroy();
        return isOver;
    }
};

TEST_F(Duel, LetsNobodyUseASkillAfterTheirTime)
{
    const auto attack = [this](Seconds waited) {
        startDuel({{.active = attackAll200}});
        pass(waited);
        const double before = battle().opponent().hp();
        press(0);
        pass(5s);
        return before - battle().opponent().hp();
    };
    EXPECT_GT(attack(1s), 0);
    EXPECT_EQ(attack(21s), 0);
}

TEST_F(Duel, KeepsSkillsReadyThatHaveNotWorked)
{
    startDuel({{.active = copyOfOwn}, {.active = stoppedTurn}});
    const auto& uses = battle().duelAllPackageData.activeSkillDuelPackageDatas;
    const auto expectReady = [&](int slot) {
        EXPECT_TRUE(troop().activeSkillBuffs[slot]->isReadyToUse());
        EXPECT_TRUE(uses.empty());
    };
    press(1);
    pass(0.1s);
    expectReady(1);
    press(0);
    pass(0.1s);
    tapCard(1);
    pass(0.1s);
    expectReady(0);
    press(0);
    pass(20s); // nobody chooses
    expectReady(0);
}

TEST_F(Duel, LetsAllSkillsOfTheOtherSideBeginAnew)
{
    constexpr int reset = 118;
    const auto expectFresh = [](const TroopHeroViewController& hero) {
        for (const int slot : {1, 2}) {
            EXPECT_EQ(hero.activeSkillBuffs[slot]->remainTurn(), 6 + slot);
            EXPECT_FALSE(hero.activeSkillBuffs[slot]->isReadyToUse());
        }
    };
    startDuel({{.active = reset}, {.active = healing, .round = 7}, {.active = healing, .round = 8}});
    auto& opponent = battle().opponent();
    opponent.updateActiveTurnStatusAllCard({{1, 7, 2}, {false, true, false}});
    use(0);
    expectFresh(opponent);

    troop().activeSkillBuffs[1]->instantTurn();
    troop().activeSkillBuffs[2]->remainTurn(2);
    auto turn = quietTurn();
    turn.activeSkillDuelPackageDatas = {{.activeSkillID = reset}};
    ASSERT_TRUE(replays(turn));
    expectFresh(troop());
}

TEST_F(Duel, AsksNobodyToWatchSkillsForEver)
{
    startDuel({{.active = healing}});
    for (int i = 0; i < 20; ++i) press(0);
    EXPECT_EQ(battle().duelAllPackageData.activeSkillDuelPackageDatas.size(), AllDuelPackageData::MOST_SKILLS);
}

TEST_F(Duel, ShowsAPoisonOnce)
{
    auto turn = quietTurn();
    turn.activeSkillDuelPackageDatas = {{0, 3, poison5, 5, 5000, 4000}};
    turn.hpAfterPassiveLostLife = 4000;
    turn.cardComboDatas = {ElementComboData{0, 1000, 1, 3, "light"}};
    turn.attackDuelOpponentDatas = {{0, "light", 1000, 0, 3000, 5000}};
    turn.updateOpponentData.hp = 3000;
    const auto opponent = make<OpponentStepController>();
    opponent->startTurn(turn.toText(), {});
    const auto flies = [] { return std::ranges::count(Done::waiting(), "the opponent's blow that lands") > 0; };
    while (!flies()) pass(0.05s);
    while (flies()) pass(0.05s);
    EXPECT_EQ(troop().hp(), 3000);
    opponent->destroy();
}

TEST_F(Duel, ShowsTheOpponentsAttackOnAllAsAStorm)
{
    write("animate/battle/skillatk.zip", movieArchive(R"({"movies":{"light_atk_eff_all":{"frames":30}}})"));
    for (const auto& [skill, isStorm] : {std::pair{attackAll200, true}, {attackOne, false}}) {
        startDuel({{.active = skill}});
        auto turn = quietTurn();
        turn.activeSkillDuelPackageDatas = {{0, 0, skill, 1000, 5000, 4000}};
        const auto opponent = make<OpponentStepController>();
        opponent->startTurn(turn.toText(), {});
        pass(0.1s);
        EXPECT_EQ(shows<Movie>(*battle().gameAnimateViewController->view), isStorm);
        EXPECT_EQ(shows<ComboParticle>(*battle().duelGameAnimateViewController->view), !isStorm);
        opponent->destroy();
    }
}

TEST_F(Duel, ShowsHowLongTheOpponentsSkillsStillRun)
{
    auto turn = quietTurn();
    for (const int skill : {attackUp7, attackUp10, shield3, healing9, fullLife2, moreCombos})
        turn.activeSkillDuelPackageDatas.push_back({.activeSkillID = skill});
    ASSERT_TRUE(replays(turn));
    std::vector<int> rounds;
    for (const auto& buff : battle().opponent().buffs().allBuffs()) rounds.push_back(buff->aliveActiveRound);
    EXPECT_THAT(rounds, testing::ElementsAre(6, 9, 2, 8, 1));
}

TEST_F(Duel, TellsOfAnOpponentsCardInFrontOfBothTroops)
{
    touch(Touch::began, PuzzleUtil::getCenterXCardOf(0), 130);
    pass(0.5s);
    const Container& area = *troop().view()->parent();
    EXPECT_TRUE(dynamic_cast<CardStatusSprite*>(area.children().back().get()));
    touch(Touch::ended, PuzzleUtil::getCenterXCardOf(0), 130);
    pass(0.5s);
    EXPECT_FALSE(shows<CardStatusSprite>(area));
}

TEST_F(Duel, KeepsTheBoardCoveredUntilAMessageHasGone)
{
    int answers = 0;
    WordDataManager::WordCode.ok = "OK";
    MessagePopup::show("Not now", {listener, [&answers] { ++answers; }});
    pass(0.5s);
    for (int taps = 0; taps < 2; ++taps) {
        tapText(*game, "OK");
        pass(0.1s);
        EXPECT_FALSE(mayMove());
    }
    pass(0.2s);
    EXPECT_TRUE(mayMove());
    EXPECT_EQ(answers, 1);
}

TEST_F(Duel, BeginsThePlayersTurnOnAFinishedBoard)
{
    auto turn = quietTurn();
    turn.puzzleDiamondList = dealPuzzle({"fire", "water", "forest"});
    ASSERT_TRUE(replays(turn));
    battle().unfreezeCardAndPuzzle();
    pass(0.05s);
    const auto touch = [this](Touch::Phase phase, int column) {
        game->touch(phase, {(column + 0.5) * PuzzleUtil::ITEM_WIDTH, 900});
        pass(0.05s);
    };
    touch(Touch::began, 0);
    for (const int column : {1, 2, 3}) touch(Touch::moved, column);
    pass(2s);
    auto moved = *turn.puzzleDiamondList;
    for (const int column : {0, 1, 2}) std::swap(moved[column][0], moved[column + 1][0]);
    EXPECT_EQ(battle().puzzleViewController->getPuzzle(), moved);
}

TEST_F(Duel, WritesTheVictoryOnOneLine)
{
    fontBook::add("Futura", "/usr/share/fonts/truetype/lato/Lato-Black.ttf");
    battle().duelEnd(true);
    pass(4s);
    const auto& banner = battle().battleAnimationViewController->view->children().at(1);
    const auto& text = static_cast<Container&>(*banner).children().back();
    EXPECT_EQ(text->text(), " You Won !");
    EXPECT_THAT(static_cast<TextField&>(*text).layout().lines(), testing::SizeIs(1));
}

TEST_F(Duel, ShowsTheDefeatByAPoison)
{
    auto turn = quietTurn();
    turn.activeSkillDuelPackageDatas = {{0, 3, poison5, 5, 5000, 0}};
    turn.updateOpponentData.hp = 0;
    ASSERT_TRUE(replays(turn));
    battle().duelEnd(false);
    pass(3s);
    EXPECT_TRUE(battle().battleAnimationViewController->view->visible());
    pass(7s);
    EXPECT_EQ(left, "modulesetting");
}

TEST_F(Duel, GoesOnAfterATurnThatMakesNoSense)
{
    constexpr int huge = 2'000'000'000, emptySlot = 4;
    const SkillCounters tooShort{{1}, {true, true}};
    const std::pair<const char*, void (*)(AllDuelPackageData&)> lies[] = {
        {"nothing at all", [](auto&) {}},
        {"a blow from an empty slot",
         [](auto& turn) {
             turn.attackDuelOpponentDatas = {{emptySlot, "heart", huge, huge, -huge, huge}};
             turn.cardComboDatas = {ElementComboData{emptySlot, 1e12, 200, 0, "heart"}};
         }},
        {"a blow of no element",
         [](auto& turn) {
             turn.attackDuelOpponentDatas = {{0, "", -5, -5, 900, 900}};
             turn.cardComboDatas = {ElementComboData{0, -1e12, 0, 0, ""}};
         }},
        {"hearts alone",
         [](auto& turn) {
             turn.heartComboData = ElementComboData{0, 1e12, 200, 0, "fire"};
             turn.cardComboDatas = {std::nullopt};
         }},
        {"skills that nobody has",
         [](auto& turn) {
             turn.activeSkillDuelPackageDatas = {{emptySlot, 1, 9, huge}, {0, 1, 9999, huge}, {0, -1, 36, -1, -1, -1}};
         }},
        {"skills without an end",
         [](auto& turn) {
             turn.activeSkillDuelPackageDatas.assign(64, {0, 20, healing});
         }},
        {"lives out of bounds",
         [](auto& turn) { turn.hpAfterPassiveHeal = turn.hpAfterPassiveLostLife = turn.updatePlayerData.hp = huge; }},
    };
    for (const auto& [name, lie] : lies) {
        auto turn = quietTurn();
        lie(turn);
        turn.updatePlayerData.counters = tooShort;
        EXPECT_TRUE(replays(turn)) << name;
        EXPECT_LE(battle().opponent().hp(), battle().opponent().maxHP()) << name;
        EXPECT_EQ(troop().hp(), 5000) << name;
    }
}
}
