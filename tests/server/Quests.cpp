#include "server/ServerTest.h"

#include "base/Number.h"
#include "model/EncryptManager.h"
#include "model/LevelFlags.h"
#include "model/WorldMapData.h"
#include "server/rules/Stages.h"

#include <set>

namespace {
class Quests : public ServerTest {
protected:
    const Guest mira = player("Mira");

    /// Starts a level and returns the reply's "playing".
    XmlNode start(const Guest& guest, int level, const std::string& companion = "10347")
    {
        const auto reply = guest.xml("api/games/startlevel", {{"levelid", str(level)}, {"followercardid", companion}});
        EXPECT_EQ(reply.child("description").text(), "");
        return reply.child("playing");
    }

    static XmlNode report(const Guest& guest, const std::string& serial, int most = 7)
    {
        const Value told =
            Value::Map{{"serial", serial}, {"mostcombo", most}, {"mostattack", most}, {"mostheal", most}};
        return guest.xml("api/games/finishlevel", {{"data", EncryptManager::core().encryptUTF(told)}});
    }

    /// Fights to the end.
    static XmlNode finish(const Guest& guest, const std::string& serial)
    {
        wallClock::advance(60'000);
        return report(guest, serial);
    }

    /// Marks all levels of the campaign before this one as cleared.
    void clearUpTo(int last)
    {
        mira.become([last](Player& player) {
            LevelFlags cleared(player.cleared);
            for (const int level : stages::campaign()) {
                if (level == last) break;
                cleared.set(level);
            }
            player.cleared = cleared.text();
        });
    }
};
}

TEST_F(Quests, PayWhatTheirMonstersShowed)
{
    const auto playing = start(mira, 45);
    int coins = 0;
    std::vector<std::string> drops;
    for (const auto& battle : playing.child("level").child("battle_group").children("battle"))
        for (const auto& monster : battle.children("monster")) {
            coins += toInt(monster.child("reward_coin").attribute("value"));
            const auto card = monster.child("reward_card").attribute("id");
            if (card != "0") drops.push_back(card);
        }
    const auto before = mira.record();
    const auto reply = finish(mira, playing.attribute("serial"));
    std::vector<std::string> cards;
    for (const auto& card : reply.child("reward_card").children()) cards.push_back(card.attribute("carddataid"));
    EXPECT_EQ(cards, drops);
    EXPECT_EQ(toInt(reply.child("coin").text()), coins);
    EXPECT_EQ(mira.record().coin, before.coin + coins);
    EXPECT_EQ(mira.record().cleared.substr(8, 8), "00080000");
    EXPECT_EQ(mira.record().mostCombo, 7);
}

// Who makes hardly a combo stands eight rounds against everybody at once; and yet all monsters strike.
TEST_F(Quests, BeginWithABattleThatABeginnerWins)
{
    for (const std::string element : {"fire", "water", "forest"}) {
        const auto beginner = player("New_" + element, element);
        double life = 0;
        for (const auto& card : beginner.cards()) life += card.data().baseHP();
        const auto playing = start(beginner, 45, "1");
        for (const auto& battle : playing.child("level").child("battle_group").children("battle")) {
            double blows = 0;
            for (const auto& monster : battle.children("monster")) {
                EXPECT_EQ(monster.child("attack").attribute("turn"), "1");
                blows += toInt(monster.child("attack").text());
            }
            EXPECT_GT(blows, life / 100) << element;
            EXPECT_LT(blows, life / 8) << element;
        }
    }
}

TEST_F(Quests, PayOnlyOnce)
{
    const auto serial = start(mira, 45).attribute("serial");
    const auto ids = [](const XmlNode& reply) {
        std::vector<std::string> ids;
        for (const auto& card : reply.child("reward_card").children()) ids.push_back(card.attribute("id"));
        return ids;
    };
    const auto brought = ids(finish(mira, serial));
    const auto paid = mira.record();
    const auto cards = mira.cards().size();

    // After a lost answer the game reports the battle again, with the next login.
    const auto again = finish(mira, serial);
    EXPECT_EQ(again.attribute("success"), "true");
    EXPECT_EQ(ids(again), brought) << "the player hasn't seen them yet";
    EXPECT_EQ(mira.record(), paid);
    EXPECT_EQ(mira.cards().size(), cards);

    EXPECT_EQ(finish(player("Thief"), serial).attribute("success"), "false");
}

TEST_F(Quests, GoOnAfterAHolidayUntilHundredsHaveBegun)
{
    finish(mira, start(mira, 45).attribute("serial"));
    const auto first = start(mira, 45).attribute("serial"), second = start(mira, 45).attribute("serial");
    const auto beginMany = [this] {
        wallClock::advance(31 * 24 * 3'600'000LL);
        change("WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 150) "
               "INSERT INTO battle (serial, player, level, exp, coin, cards, time) "
               "SELECT hex(randomblob(16)), ?, 45, 1, 1, '', ? FROM n",
               mira.id, wallClock::seconds());
        start(mira, 45);
    };
    beginMany();
    EXPECT_EQ(finish(mira, first).attribute("success"), "true");
    beginMany();
    EXPECT_EQ(finish(mira, second).attribute("success"), "false");
}

TEST_F(Quests, BeginWithOneBattleHoweverOftenItIsBegun)
{
    const auto begin = [this] {
        return mira.ask("api/games/startlevel", {{"levelid", "45"}, {"followercardid", "1"}});
    };
    const auto first = begin();
    for (int i = 0; i < 20; ++i) EXPECT_EQ(begin(), first) << "nobody chooses what it brings";
    EXPECT_EQ(finish(mira, parseXml(first).child("playing").attribute("serial")).attribute("success"), "true");
    const int energy = mira.record().energy();
    begin();
    EXPECT_LT(mira.record().energy(), energy) << "from now on it costs";
}

// Whoever begins five battles and waits once has fought none of them.
TEST_F(Quests, AreWonOneAfterTheOther)
{
    constexpr int hasty = 10'000, quick = 40'000; // milliseconds: too few for three fights, and enough
    clearUpTo(46);
    mira.become([](Player& player) { player.level = 60; });
    std::vector<std::string> begun;
    for (int i = 0; i < 5; ++i) begun.push_back(start(mira, 45).attribute("serial"));
    const auto reportAll = [&] {
        for (const auto& serial : begun) report(mira, serial);
        return mira.record().battles;
    };
    EXPECT_EQ(reportAll(), 0);
    wallClock::advance(hasty);
    EXPECT_EQ(reportAll(), 0);
    wallClock::advance(quick - hasty);
    const int won = reportAll();
    EXPECT_GE(won, 1) << "as fast as it can be";
    EXPECT_LT(won, 5);
    EXPECT_EQ(reportAll(), won);
    wallClock::advance(5 * quick);
    EXPECT_EQ(reportAll(), 5) << "none that was refused is lost";

    const auto late = start(mira, 45).attribute("serial");
    wallClock::advance(-3'600'000);
    EXPECT_EQ(report(mira, late).attribute("success"), "true") << "the server's clock was wrong";
    mira.become([](Player& player) { player.status = UserStatus::GM; });
    EXPECT_EQ(report(mira, start(mira, 45).attribute("serial")).attribute("success"), "true");
}

// Some seven combos a move win it now and then, with a companion and the cards that everybody begins with.
TEST_F(Quests, AreWonByWeakTroopsOfStrongPlayers)
{
    constexpr int hardestEvent = 1073;
    wallClock::advance(5 * 24 * 3'600'000LL); // to Sunday, when it is open
    mira.become([](Player& player) { player.level = 21; });
    EXPECT_EQ(finish(mira, start(mira, hardestEvent).attribute("serial")).attribute("success"), "true");
    wallClock::advance(19 * 3'600'000);
    start(mira, hardestEvent); // midnight has come since she saw it in the list, and nowhere a second one
}

TEST_F(Quests, RecordNoMoreThanATroopCanDo)
{
    wallClock::advance(60'000);
    const auto serial = start(mira, 45).attribute("serial");
    wallClock::advance(60'000);
    report(mira, serial, 999'999'999);
    EXPECT_LE(mira.record().mostCombo, 30) << "a gem each";
}

TEST_F(Quests, TakeEnergyThatComesBackInTime)
{
    clearUpTo(46);
    mira.become([](Player& player) { player.changeEnergy(-17); });
    const int cost = stages::find(46)->energy;
    start(mira, 46);
    struct Moment {
        int after, energy, time;
    };
    for (const auto& [after, energy, time] :
         {Moment{0, 3 - cost, 480}, {1, 3 - cost, 479}, {479, 4 - cost, 480}, {17 * 480, 20 - cost + 1, 480}})
    {
        wallClock::advance(after * 1000);
        const auto data = mira.json("api/user/syncenergy")["data"];
        EXPECT_EQ(data["energy"].toInt(), std::min(energy, 20)) << after;
        if (energy < 20) EXPECT_EQ(data["energytime"].toInt(), time) << after;
    }
    mira.become([](Player& player) { player.changeEnergy(-20); });
    EXPECT_EQ(mira.refusal("api/games/startlevel", {{"levelid", "46"}, {"followercardid", "1"}, {"lang", "th"}}),
              "Not enough energy.");
    EXPECT_EQ(mira.refusal("api/user/useenergybottle"), "");
    EXPECT_EQ(mira.record().energy(), 20);
    EXPECT_NE(mira.refusal("api/user/useenergybottle"), "") << "it was the only one";

    wallClock::advance(24 * 3'600'000);
    start(mira, 46);
    EXPECT_EQ(mira.record().energy(), 20 - cost) << "a day away gives no more than a full refill";
    mira.become([](Player& player) { player.gainExp(1000); });
    EXPECT_EQ(mira.record().energy(), mira.record().maxEnergy()) << "with the new level";
}

TEST_F(Quests, OpenOneAfterTheOther)
{
    const auto refusal = [this](int level) {
        return mira.refusal("api/games/startlevel", {{"levelid", str(level)}, {"followercardid", "1"}});
    };
    EXPECT_NE(refusal(46), "");
    EXPECT_NE(refusal(47), "") << "there is no such level";
    EXPECT_EQ(refusal(1001), "") << "events are open to everybody";
    clearUpTo(503);
    EXPECT_EQ(refusal(503), "");
    EXPECT_NE(refusal(93), "") << "comes after 503";
}

TEST_F(Quests, GoOnInALandThatIsNewerThanTheAccount)
{
    constexpr int newLand = 654;
    clearUpTo(newLand);
    mira.become([](Player& player) { player.level = 60, player.cleared.resize(newLand / 32 * 8); });
    finish(mira, start(mira, newLand).attribute("serial"));
    start(mira, newLand + 1);
}

TEST_F(Quests, RewardTheEndOfASeriesAndOfAnEpisodeOnce)
{
    struct End {
        int level;
        std::size_t series, episodes; // elements of the reply; a cleared one has two
    };
    mira.become([](Player& player) { player.level = 60; });
    for (const auto& [level, series, episodes] : {End{50, 1, 1}, End{52, 2, 1}, End{108, 2, 2}}) {
        clearUpTo(level);
        const auto before = mira.record();
        const auto first = finish(mira, start(mira, level).attribute("serial"));
        const auto told = [&first](const char* what) {
            int sum = first.childInt(what);
            for (const char* kind : {"series", "episode"})
                for (const auto& cleared : first.children(kind)) sum += cleared.childInt(what);
            return sum;
        };
        const auto after = mira.record();
        EXPECT_EQ(after.exp - before.exp, told("exp")) << level;
        EXPECT_EQ(after.coin - before.coin, told("coin")) << level;
        EXPECT_EQ(after.gems - before.gems, told("gems")) << level;
        EXPECT_EQ(after.lifeBottle - before.lifeBottle, told("lifebottle")) << level;
        EXPECT_EQ(after.energyBottle - before.energyBottle, told("energybottle")) << level;
        EXPECT_EQ(first.children("series").size(), series) << level;
        EXPECT_EQ(first.children("episode").size(), episodes) << level;
        EXPECT_EQ(first.child("series").attribute("clear"), series == 2 ? "true" : "") << level;
        EXPECT_EQ(finish(mira, start(mira, level).attribute("serial")).children("series").size(), 1u) << level;
    }
}

TEST_F(Quests, LeadThroughTheWholeCampaign)
{
    mira.become([](Player& player) { player.bagSlot = 10'000; });
    int series = 0, episodes = 0;
    for (const int level : stages::campaign()) {
        mira.become([](Player& player) { player.level = std::max(player.level, 60), player.changeEnergy(100); });
        const auto reply = finish(mira, start(mira, level).attribute("serial"));
        ASSERT_EQ(reply.child("level").attribute("id"), str(level));
        series += reply.children("series").size() - 1;
        episodes += reply.children("episode").size() - 1;
    }
    EXPECT_EQ(series, WorldMapData::SeriesData.size());
    EXPECT_EQ(episodes, WorldMapData::EpisodeData.size());
    EXPECT_EQ(mira.record().battles, WorldMapData::LevelData.size());
}

TEST_F(Quests, BeginWithRoomInTheBagOnly)
{
    while (std::ssize(mira.cards()) < mira.record().bagSlot) mira.give(1);
    start(mira, 45);
    mira.give(1);
    EXPECT_EQ(mira.refusal("api/games/startlevel", {{"levelid", "45"}, {"followercardid", "1"}}), "Your bag is full.");
}

TEST_F(Quests, ReviveForABottleWhereItIsAllowed)
{
    const auto battle = start(mira, 45).attribute("id");
    EXPECT_NE(player("Thief").refusal("api/user/uselifebottle", {{"playingid", battle}}), "");
    EXPECT_EQ(mira.refusal("api/user/uselifebottle", {{"playingid", battle}}), "");
    EXPECT_NE(mira.refusal("api/user/uselifebottle", {{"playingid", battle}}), "") << "no bottle is left";

    mira.become([](Player& player) { player.level = 60, player.lifeBottle = 5; });
    clearUpTo(659);
    EXPECT_NE(mira.refusal("api/user/uselifebottle", {{"playingid", start(mira, 659).attribute("id")}}), "");
    EXPECT_EQ(mira.record().lifeBottle, 5);
}

TEST_F(Quests, LetOnlyTheLeaderOfSomebodyElseComeAlong)
{
    const auto partners = mira.xml("api/games/fightingpartner").children("player");
    ASSERT_FALSE(partners.empty());
    EXPECT_EQ(partners.front().child("is_friend").text(), "1");
    EXPECT_TRUE(std::ranges::is_sorted(partners, std::greater{}, [](const XmlNode& partner) {
        return std::pair(partner.child("is_friend").text(), toInt(partner.child("level").text()));
    })) << "the strongest on top";
    for (const auto& partner : partners) start(mira, 45, partner.child("card").attribute("player_card_id"));
    const auto own = str(mira.cards().front().id);
    EXPECT_NE(mira.refusal("api/games/startlevel", {{"levelid", "45"}, {"followercardid", own}}), "");

    // What was offered holds, whatever the companion does with the card.
    const auto card = partners.back().child("card").attribute("player_card_id");
    change("DELETE FROM card WHERE id = ?", card);
    start(mira, 45, card);
    EXPECT_NE(player("Late").refusal("api/games/startlevel", {{"levelid", "45"}, {"followercardid", card}}), "");
}

TEST_F(Quests, AlwaysOfferStrangersBesideTheFriends)
{
    const auto strangers = [&] {
        std::set<std::string> strangers;
        for (const auto& partner : mira.xml("api/games/fightingpartner").children("player"))
            if (partner.child("is_friend").text() == "0") strangers.insert(partner.attribute("id"));
        return strangers;
    };
    EXPECT_EQ(strangers().size(), 7u) << "with three friends";
    for (int i = 0; i < 3; ++i)
        for (const auto& stranger : strangers()) mira.ask("api/friend/add", {{"friendid", stranger}});
    EXPECT_EQ(strangers().size(), 5u);
    mira.become([](Player& player) { player.level = 300; });
    EXPECT_EQ(strangers().size(), 5u) << "where nobody is as strong";
}

TEST_F(Quests, GiveEnergyThoughTheClockWasWrong)
{
    start(mira, 1001);
    wallClock::advance(-7 * 3'600'000);
    EXPECT_EQ(mira.json("api/user/syncenergy")["data"]["energy"].toInt(), 20);
    EXPECT_EQ(mira.refusal("api/shop/draw", {{"type", "summon_low"}}), "");
    wallClock::advance(-3 * 24 * 3'600'000LL);
    EXPECT_EQ(mira.refusal("api/shop/draw", {{"type", "summon_low"}}), "") << "drawn on a day that is yet to come";
    EXPECT_NE(mira.refusal("api/shop/draw", {{"type", "summon_low"}}), "");
}
