/*
 * Drives a signed-in player's data and checks the commands that reach a screen, each written down
 * as a line of text. Tests change the player or move a frozen clock, run one game tick and then
 * take the lines heard so far. The energy clock is also held against a plain second-by-second
 * count. The signed-in user and the clock are shared by the program, so the fixture sets them up
 * and gives them back.
 */
#include "base/Command.h"
#include "base/Frame.h"
#include "base/Text.h"
#include "base/WallClock.h"
#include "model/GameMetaData.h"
#include "model/UserData.h"
#include "model/UserUpdateCommands.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {
/// A signed-in player, and a screen that hears every command.
struct Player : testing::Test {
    Player()
    {
        wallClock::freeze(1'700'000'000'000);
        UserData::setUser(user);
        bind<UpdateEnergyCommand>(screen, [this](UpdateEnergyCommand& energy) {
            heard.push_back(str("energy ", energy.energy, '/', energy.maxEnergy, ' ', energy.timestr));
        });
        bind<UpdateGameTimeCommand>(screen, [this](UpdateGameTimeCommand& time) {
            heard.push_back(str("time ", time.gameDate, ' ', time.gameTime));
        });
        bind<UpdateLevelCommand>(screen, [this](UpdateLevelCommand& c) { heard.push_back(str("level ", c.level)); });
        bind<UpdateEXPCommand>(
            screen, [this](UpdateEXPCommand& exp) { heard.push_back(str("exp ", exp.exp, '/', exp.nextLevelExp)); });
        bind<UpdateGemCommand>(screen, [this](UpdateGemCommand& c) { heard.push_back(str("gems ", c.gems)); });
        bind<UpdateCardCommand>(screen, [this](UpdateCardCommand& c) {
            heard.push_back(str(c.isAdded ? "card+ " : "card- ", c.card->userCardID));
        });
        bind<UpdateTroopCommand>(screen, [this](UpdateTroopCommand& c) {
            std::string ids = "troop";
            // An empty slot is written as 0, so a troop line shows each position, as in "troop 7 0
            // 0 0 0".
            for (const auto& card : c.troop) ids += str(' ', card ? card->userCardID : 0);
            heard.push_back(ids);
        });
    }
    ~Player() override
    {
        UserData::reset();
        screen->destroy();
        wallClock::release();
    }

    /// Lets the device's clock jump, then the game tick once.
    void sleep(std::int64_t seconds)
    {
        // The clock takes milliseconds. One tick follows however long the jump was, so the player
        // must work out the span from the clock and not from the number of ticks.
        wallClock::advance(seconds * 1000);
        stepFrame(1s);
    }
    // Leaves the list empty, so the next check sees just what came after this one.
    std::vector<std::string> take() { return std::exchange(heard, {}); }

    static Ref<UserCard> card(int id)
    {
        auto card = make<UserCard>();
        card->userCardID = id;
        return card;
    }

    Ref<UserData> user = make<UserData>();
    Ref<Object> screen = make<Object>();
    std::vector<std::string> heard;
};

// What a clock that counts second by second comes to.
bool countSeconds(Energy& energy, std::int64_t seconds)
{
    // A negative or zero span changes nothing and returns true. A clock at 0 with energy missing
    // gives its point on the first second. False comes when the energy is exactly full and the
    // clock has run out.
    for (; seconds > 0; --seconds) {
        if (energy.time > 0) --energy.time;
        if (energy.time > 0) continue;
        if (energy.current == energy.max) return false;
        if (energy.current < energy.max) {
            ++energy.current;
            energy.time = GameMetaData::ENERGYSEC;
        }
    }
    return true;
}

TEST(Clocks, EnergyPassesAnySpanLikeSecondBySecond)
{
    for (const int current : {0, 3, 8, 9, 10, 12})
        for (const int time : {0, 1, 5, 100, 480, 6000})
            for (const int seconds : {-5, 0, 1, 4, 5, 99, 100, 479, 480, 481, 580, 1100, 4800, 5000, 20000}) {
                Energy counted{current, 10, time}, passed = counted;
                const bool runs = countSeconds(counted, seconds);
                const auto name = str(current, " of 10, ", time, " to go, after ", seconds);
                EXPECT_EQ(passed.pass(seconds), runs) << name;
                EXPECT_EQ(passed.current, counted.current) << name;
                EXPECT_EQ(passed.time, counted.time) << name;
            }
    Energy ages{0, 2'000'000'000, 1};
    // The span is 720 billion seconds, too long for an int. The first second brings one point and
    // the rest 1,499,999,999 more.
    ages.pass(std::int64_t{480} * 1'500'000'000);
    EXPECT_EQ(ages.current, 1'500'000'000);
}

TEST_F(Player, EnergyCatchesUpWithOneTick)
{
    user->tuneEnergy(3, 10, 100);
    EXPECT_THAT(take(), ElementsAre("energy 3/10 01:40"));
    // 100 seconds bring point 4, twice 480 bring points 5 and 6, and the last 40 leave 440 to go,
    // which is 07:20.
    sleep(1100);
    EXPECT_THAT(take(), ElementsAre("energy 6/10 07:20"));
    sleep(-1'000'000);
    EXPECT_THAT(take(), ElementsAre("energy 6/10 07:20")) << "a clock that was set back counts nothing";
    sleep(1);
    EXPECT_THAT(take(), ElementsAre("energy 6/10 07:19")) << "and goes on from there";
    sleep(std::int64_t{100} * 365 * 24 * 3600);
    EXPECT_THAT(take(), ElementsAre("energy 10/10 00:00"));
    sleep(1);
    EXPECT_THAT(take(), ElementsAre()) << "a full clock stops";

    user->tuneEnergy(5, 10, 0);
    sleep(1000);
    EXPECT_THAT(take(), ElementsAre("energy 5/10 00:00")) << "only the server can say when the next point comes";
    // Minutes are not turned into hours.
    user->tuneEnergy(5, 10, 6000);
    EXPECT_EQ(user->energyTime(), "100:00");
    user->tuneEnergy(12, 10, 59);
    EXPECT_EQ(user->energyTime(), "00:00");
}

TEST_F(Player, TheTimeOfDayRunsOnButNotTheDate)
{
    user->tuneDateTime(2014, 5, 3, 23, 59, 58);
    // The command sent by the tuning itself still has an empty date and time; the first tick fills
    // them.
    EXPECT_THAT(take(), ElementsAre("time  "));
    sleep(1);
    sleep(1);
    EXPECT_THAT(take(), ElementsAre("time 2014-5-3 23:59", "time 2014-5-3 00:00"));
    sleep(std::int64_t{86400} * 36500 + 9 * 3600 + 5 * 60);
    EXPECT_EQ(user->gameTime(), "09:05");
}

TEST_F(Player, AnnouncesEveryValueEvenAnUnchangedOne)
{
    user->gems(0);
    user->level(2);
    EXPECT_THAT(take(), ElementsAre("gems 0", "level 2", "exp 0/100"));
}

TEST_F(Player, CardsAndTroopStayTogether)
{
    // Two cards share the id 7, so the troop has to tell them apart as objects, while removeCard
    // takes the first one with that id.
    const auto leader = card(7), twin = card(7), member = card(8);
    user->addCard(leader, 0);
    user->addCard(twin);
    // Slot 9 is outside the five of a troop: the card joins the collection and no troop line is
    // sent.
    user->addCard(member, 9);
    EXPECT_THAT(take(), ElementsAre("card+ 7", "troop 7 0 0 0 0", "card+ 7", "card+ 8"));
    user->updateTroop(member, 2);
    user->updateTroop(twin, -1);
    user->updateTroop(nullptr, -1);
    EXPECT_THAT(take(), ElementsAre("troop 7 0 8 0 0")) << "who isn't in the troop doesn't leave it";
    user->removeCard(7);
    user->removeCard(99);
    EXPECT_THAT(take(), ElementsAre("troop 0 0 8 0 0", "card- 7"));
    EXPECT_THAT(user->cards(), ElementsAre(twin, member));
    user->updateTroop(nullptr, 2);
    EXPECT_THAT(take(), ElementsAre("troop 0 0 0 0 0"));
}

TEST_F(Player, IsTracedWithoutTheLogin)
{
    user->xToken = user->accessToken = "secret";
    user->addCard(card(501), 0);
    EXPECT_THAT(user->toString(), testing::HasSubstr("501"));
    EXPECT_THAT(user->toString(), testing::Not(testing::HasSubstr("secret")));
}

TEST_F(Player, ASignedOutPlayersClocksStand)
{
    user->tuneEnergy(3, 10, 100);
    user->tuneDateTime(2014, 5, 3, 12, 0, 0);
    take();
    UserData::reset();
    UserData::reset();
    EXPECT_EQ(UserData::getInstance(), nullptr);
    sleep(10);
    EXPECT_THAT(take(), ElementsAre());

    UserData::setUser(user);
    // Signing in the same user twice must not start a second clock, or the single second that
    // follows would be counted or heard twice.
    UserData::setUser(user);
    user->tuneEnergy(3, 10, 100);
    sleep(1);
    EXPECT_THAT(take(), ElementsAre("energy 3/10 01:40", "energy 3/10 01:39"));
}
}
