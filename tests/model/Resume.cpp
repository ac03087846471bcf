/*
 * Plays battles through ResumeManager, drops the program's memory as a kill would, and checks what
 * the store gives back. The usual path is play, restartGame, CheckResume, then IsResume set to
 * true and Start, after which state() and GameInitialData hold the restored battle. Manager,
 * signed-in user and GameInitialData are shared by the program, so the fixture sets up what a test
 * needs. One test kills a real child process while it is saving, and the last one follows the
 * tutorial's progress instead of a battle.
 */
#include "base/TestHome.h"
#include "model/EncryptManager.h"
#include "model/GameInitialData.h"
#include "model/GameModeEnum.h"
#include "model/GameMetaData.h"
#include "model/ResumeManager.h"
#include "model/TutorialProgressStore.h"
#include "model/UserData.h"

#include <csignal>
#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

using testing::ElementsAre;
using namespace GameModeEnum;

namespace {
/// A player in the second stage of a level: a guard, and a monster with two more forms to come.
struct Resume : testing::Test {
    Resume()
    {
        GameMetaData::initialize();
        signIn("1001");
        startLevel(45);
    }
    ~Resume() override
    {
        ResumeManager::destroy();
        UserData::reset();
    }

    static void signIn(const char* id)
    {
        const auto user = make<UserData>();
        user->id(id);
        UserData::setUser(user);
    }

    /// What a killed program finds at its next start, once its player has signed in again.
    static void restartGame(const char* player = "1001")
    {
        // Once these lines have run, what a test finds in the deck, the level or the friend must
        // have come from the store. The sign-in comes last and makes a new user object with
        // nothing but its id set.
        ResumeManager::destroy();
        Store::closeAll();
        GameInitialData::battleDeck = {};
        GameInitialData::levelData = nullptr;
        GameInitialData::newFriendData.reset();
        GameInitialData::reset();
        signIn(player);
    }

    static Ref<UserCard> card(int id)
    {
        auto card = make<UserCard>();
        card->userCardID = 9000 + id;
        card->cardDataID(id);
        card->level = 5;
        card->exp = 20;
        card->skillLevel = 2;
        return card;
    }

    static void startLevel(int id)
    {
        auto level = std::make_shared<LevelData>();
        level->levelID = id;
        // Above the signed 32-bit range, so a store that cuts numbers to an int is found out. The
        // fraction in a monster's hp and the reward list with one empty text below test the same
        // kind of loss.
        level->playingid = 4'000'000'000;
        level->serial = "s-77";
        level->gem_fire = true;
        level->battleCondition = {0, 4};
        level->battleStage = {{{.id = "1", .hp = 50}},
                              {{.id = "2", .hp = 100}, {.id = "3", .hp = 200.5}, {.id = "4", .hp = 300}}};
        level->rewardCards = {""};
        GameInitialData::levelData = level;
        // Slots 1, 3 and 4 stay empty. Slot 5 holds the friend's card, a separate object from the
        // one in newFriendData until a restore makes both the same.
        GameInitialData::battleDeck.initWithCards(card(1), nullptr, card(20), nullptr, nullptr, card(30));
        GameInitialData::newFriendData = FriendData{.name = "Mali", .id = "1002", .level = 12, .card = card(30)};
    }

    // Makes a state that carries its number in several places: turn(3) has 3 coins, 1003 hit
    // points and a monster whose turn is 3. It also sets the shared play_turn, so it has to be
    // called right before the save it belongs to.
    static BattleState turn(int number)
    {
        BattleState state;
        for (auto& column : state.puzzleLists) column.fill("heart");
        state.puzzleLists[5][4] = "fire";
        state.numcoin = number;
        state.playerhp = 1000 + number;
        state.playercardturnLists[0] = {3, true};
        state.playerBuffLists = {{true, 0, 175, 2}, {false, 0, 9, 1}};
        state.currentbattleindex = 1;
        state.monsters[0] = {.hp = 99, .turn = number, .remainturn = 2, .monbufflists = {{true, 2, 9, 4}}};
        GameInitialData::play_turn = number;
        return state;
    }

    static void play(int turns)
    {
        core().Start(GAME_MODE_SINGLE);
        core().SaveBattleStage(turn(0));
        for (int i = 1; i <= turns; ++i) core().SaveState(turn(i));
    }

    static ResumeManager& core() { return ResumeManager::core(); }

    TestHome home;
};

TEST_F(Resume, ABattleGoesOnWhereItStood)
{
    GameInitialData::most_combo = 7;
    play(3);
    // The 53 replaces the 3 coins of turn(3) and is not added to them.
    core().SaveDeadMonster(0, {.hp = 0, .turn = 4, .coinonceperdead = true}, 53, 1);
    restartGame();

    ASSERT_TRUE(core().CheckResume());
    // Set before Start, this makes it restore the saved battle. Left false, Start begins a new one
    // and the old one is no longer offered.
    core().IsResume = true;
    core().Start(GAME_MODE_SINGLE);
    EXPECT_TRUE(core().IsResume) << "until the battle stands again";

    const auto& cards = GameInitialData::battleDeck.cards;
    EXPECT_EQ(cards[1], nullptr);
    ASSERT_TRUE(cards[2]);
    EXPECT_EQ(cards[2]->ATK(), card(20)->ATK());
    EXPECT_EQ(cards[2]->userCardID, 9020);
    EXPECT_EQ(GameInitialData::newFriendData->name, "Mali");
    EXPECT_EQ(GameInitialData::newFriendData->card, cards[5]);
    EXPECT_EQ(GameInitialData::most_combo, 7);
    EXPECT_EQ(GameInitialData::play_turn, 3);
    const auto& level = *GameInitialData::levelData;
    EXPECT_EQ(level.playingid, 4'000'000'000);
    EXPECT_EQ(level.serial, "s-77");
    EXPECT_TRUE(level.gem_fire && !level.gem_water);
    EXPECT_EQ(level.battleStage[1][1].hp, 200.5);
    EXPECT_THAT(level.rewardCards, ElementsAre(""));

    const auto& state = core().state();
    EXPECT_EQ(state.puzzleLists[5][4], "fire");
    EXPECT_EQ(state.playerhp, 1003);
    EXPECT_TRUE(state.playercardturnLists[0].isready);
    EXPECT_EQ(state.playercardturnLists[1].turn, -1);
    EXPECT_EQ(state.playerBuffLists[0].skillID, 175) << "a copied skill stays what it was";
    EXPECT_TRUE(state.monsters.at(0).coinonceperdead);
    EXPECT_EQ(state.monsters.at(0).hp, 0);
    EXPECT_EQ(state.numcoin, 53) << "with what the monster left behind";
    EXPECT_EQ(state.monsters.at(1).hp, 200.5) << "forms that are still to come are alive";
    EXPECT_EQ(state.monsters.at(2).hp, 300);

    core().IsResume = false;
    core().SaveState(turn(4));
    restartGame();
    EXPECT_TRUE(core().CheckResume()) << "a restored battle saves on";
}

TEST_F(Resume, SpecialGemsAndTheCurseOfAnEarlierStageAreKept)
{
    play(1);
    auto later = turn(2);
    later.playerBuffLists = {{false, 3, 9, 4}}; // this stage has three monsters
    later.puzzleLists[0] = {"specialrow", "specialcolumn", "specialplus", "heart", "dark"};
    core().SaveState(later);
    restartGame();
    ASSERT_TRUE(core().CheckResume());
    core().IsResume = true;
    core().Start(GAME_MODE_SINGLE);
    EXPECT_EQ(core().state().playerBuffLists[0].aliveActiveRound, 4);
    EXPECT_EQ(core().state().puzzleLists, later.puzzleLists);
}

TEST_F(Resume, ABattleIsOfferedOnlyToItsPlayer)
{
    play(1);
    UserData::reset();
    EXPECT_FALSE(core().CheckResume());
    core().SaveState(turn(2)); // the battle still runs beneath the message of the logout
    core().Stop();
    restartGame("1002");
    EXPECT_FALSE(core().CheckResume());
    core().SaveState(turn(3));
    core().Stop();
    restartGame();
    ASSERT_TRUE(core().CheckResume());
    core().IsResume = true;
    core().Start(GAME_MODE_SINGLE);
    // Still the coin of turn(1): the saves made while signed out and as another player have left
    // the record alone, and so have both calls of Stop.
    EXPECT_EQ(core().state().numcoin, 1);
}

TEST_F(Resume, ANewBattleTakesNothingOverFromTheLast)
{
    play(3);
    startLevel(46);
    core().Start(GAME_MODE_SINGLE);
    restartGame();
    EXPECT_FALSE(core().CheckResume()) << "killed before its first stage stood";
}

TEST_F(Resume, OnlyABattleUnderWayIsSaved)
{
    play(2);
    GameInitialData::levelData = nullptr;
    core().Start(GAME_MODE_DUEL);
    core().SaveState(turn(3));
    core().SaveDeadMonster(0, {}, 0, 0);
    ASSERT_TRUE(core().CheckResume()) << "a duel leaves the quest alone";
    core().IsResume = true;
    core().Start(GAME_MODE_SINGLE);
    EXPECT_EQ(core().state().numcoin, 2);
    core().IsResume = false;

    core().Stop();
    core().SaveDeadMonster(0, {}, 0, 0); // the last animation ends
    EXPECT_FALSE(core().CheckResume());

    core().Start(GAME_MODE_SINGLE); // revived
    core().SaveState(turn(3));
    restartGame();
    EXPECT_TRUE(core().CheckResume());
}

TEST_F(Resume, WhatCannotBeRestoredWholeIsDropped)
{
    // Builds an edit of one stored record: decrypt, change, encrypt again. The result can still be
    // decrypted, so it is the content that CheckResume has to reject. Record and edit are captured
    // by copy because the returned function outlives this call.
    const auto change = [](const char* record, auto edit) {
        return [=](Store& store) {
            Value value = EncryptManager::core().decryptObj(store.get(record).toBytes());
            edit(value);
            store.set(record, EncryptManager::core().encryptObj(value));
        };
    };
    // The level has stages 0 and 1, so index 2 is past the end, while 0 exists but is not the
    // stage the saved monsters belong to.
    const std::pair<const char*, std::function<void(Store&)>> damages[] = {
        {"no board", [](Store& store) { store.remove("gameObject"); }},
        {"no monsters", [](Store& store) { store.remove("monsterObject"); }},
        {"no start", [](Store& store) { store.remove("gameinitdata"); }},
        {"other bytes", [](Store& store) { store.set("gameObject", Bytes(std::string(64, 'x'))); }},
        {"a stage too far", change("gameObject", [](Value& value) { value.set("currentbattleindex", 2); })},
        {"another stage", change("gameObject", [](Value& value) { value.set("currentbattleindex", 0); })},
        {"a lost member", change("gameObject", [](Value& value) { value.remove("playerhp"); })},
        {"a small board", change("gameObject", [](Value& value) { value.set("puzzleLists", Value::List{}); })},
        {"an unknown card", change("gameinitdata",
                                   [](Value& value) {
                                       Value cards = value["battleDeckCards"], leader = cards[0];
                                       leader.set("cardDataID", 5000);
                                       cards.set(0, leader);
                                       value.set("battleDeckCards", cards);
                                   })},
        {"a buff of an empty slot",
         change("gameObject",
                [](Value& value) {
                    // Slot 1 of the deck is empty, so this buff has no card to belong to.
                    value.set("playerBuffLists",
                              Value::List{Value::Map{
                                  {"isplayer", true}, {"index", 1}, {"skillID", 9}, {"aliveActiveRound", 1}}});
                })},
    };
    for (const auto& [name, damage] : damages) {
        startLevel(45);
        play(1);
        ASSERT_TRUE(core().CheckResume());
        auto& store = Store::open("o90FfF1001");
        damage(store);
        EXPECT_FALSE(core().CheckResume()) << name;
        EXPECT_TRUE(store.get("gameinitdata").isNone()) << name;
    }
}

TEST_F(Resume, AKillAtAnyMomentLeavesAWholeBattle)
{
    for (int round = 0; round < 20; ++round) {
        // Closes the stores before the fork, so that the child opens its own and shares no open
        // one with the parent.
        Store::closeAll();
        int ready[2];
        ASSERT_EQ(pipe(ready), 0);
        const pid_t game = fork();
        if (game == 0) {
            play(0);
            // Tells the parent that a first whole battle is stored; a kill before that could
            // rightly leave nothing to resume.
            write(ready[1], "!", 1);
            // Runs until it is killed, so the child never gets back into the test runner. Each
            // seventh turn also saves the stage, so the kill may fall into either kind of save.
            for (int i = 1;; ++i) {
                core().SaveState(turn(i));
                if (i % 7 == 0) core().SaveBattleStage(turn(i));
            }
        }
        // With the parent's copy of the write end closed, read returns 0 instead of waiting for
        // ever if the child dies early.
        close(ready[1]);
        char started = 0;
        ASSERT_EQ(read(ready[0], &started, 1), 1);
        // Waits from 1 ms in the first round to 14.3 ms in the last, so the kills fall at
        // different points of the saving.
        usleep(1000 + round * 700);
        kill(game, SIGKILL);
        waitpid(game, nullptr, 0);
        close(ready[0]);

        restartGame();
        ASSERT_TRUE(core().CheckResume()) << "round " << round;
        core().IsResume = true;
        core().Start(GAME_MODE_SINGLE);
        const auto& state = core().state();
        // turn(i) gives both the same number, so a difference means that the two were restored
        // from different saves.
        EXPECT_EQ(state.numcoin, GameInitialData::play_turn);
        EXPECT_EQ(state.monsters.at(0).turn, state.numcoin) << "board and monsters are of one turn";
        // The next child inherits this manager through the fork and has to begin a new battle, not
        // restore one.
        core().IsResume = false;
    }
}

TEST_F(Resume, LessonsEndOneByOne)
{
    using namespace TutorialProgressStore;
    const auto learned = [] {
        std::vector<int> parts;
        for (int part = 1; part <= 19; ++part)
            if (seen(Lesson(part))) parts.push_back(part);
        return parts;
    };
    levelCleared("a");
    // The same clear reported twice counts once, so part 1 is still the only one learned.
    levelCleared("a"); // killed before the report
    EXPECT_THAT(learned(), ElementsAre(1));
    levelCleared("b");
    levelCleared("c");
    EXPECT_THAT(learned(), ElementsAre(1, 6, 7, 13));
    levelCleared("d");
    levelCleared("e");
    EXPECT_THAT(learned(), ElementsAre(1, 6, 7, 8, 13));

    setSeen({Lesson::boss_condition_over5gem, Lesson::boss_condition_sharelife});
    prepareLogin();
    EXPECT_THAT(learned(), ElementsAre(1, 6, 7, 8, 13));
    // restart forgets the parts learned so far, so the lists that follow come from skipByLevel
    // alone.
    restart();
    skipByLevel(2);
    EXPECT_THAT(learned(), ElementsAre(1, 2, 4));
    skipByLevel(3);
    EXPECT_THAT(learned(), ElementsAre(1, 2, 4, 5, 6, 7, 10, 11, 12, 13));
    skipByLevel(5);
    EXPECT_THAT(learned(), ElementsAre(1, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13));
    EXPECT_FALSE(complete());
    Store::closeAll();
    EXPECT_TRUE(seen(Lesson::welcome)) << "kept on the device";

    restart();
    setSeen({Lesson::evolve});
    prepareLogin();
    EXPECT_THAT(learned(), ElementsAre()) << "who never began starts from the first part";
}
}
