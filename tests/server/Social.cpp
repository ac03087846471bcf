#include "server/ServerTest.h"

#include "base/Json.h"
#include "server/rules/Gifts.h"

namespace {
class Social : public ServerTest {
protected:
    const Guest mira = player("Mira");
    const Guest tobin = player("Tobin");

    static Texts with(const Guest& guest) { return {{"friendid", str(guest.id)}}; }

    static bool areFriends(const Guest& guest, const Guest& other)
    {
        return guest.ask("api/friend").find(str("playerid=\"", other.id, '"')) != std::string::npos;
    }

    void befriend()
    {
        mira.ask("api/friend/add", with(tobin));
        tobin.ask("api/friend/add", with(mira));
    }

    /// Opens all gifts.
    static void open(const Guest& guest)
    {
        for (const auto& gift : guest.xml("api/user/giftlist").child("gifts").children()) {
            const auto reply = guest.xml("api/user/giftopen", {{"giftid", gift.attribute("giftid")}});
            EXPECT_EQ(reply.child("description").text(), "");
            EXPECT_EQ(reply.child("reward").child("usercard").attributeInt("carddataid"), gift.attributeInt("cardid"));
        }
        EXPECT_TRUE(guest.xml("api/user/giftlist").child("gifts").children().empty());
    }
};
}

TEST_F(Social, MakesFriendsWhenBothWant)
{
    EXPECT_EQ(mira.refusal("api/friend/add", with(tobin)), "");
    EXPECT_EQ(mira.refusal("api/friend/add", with(tobin)), "") << "asking twice is no harm";
    EXPECT_FALSE(areFriends(mira, tobin));
    EXPECT_EQ(tobin.json("api/user/notification")["data"]["friend_request"].toInt(), 2);
    EXPECT_EQ(tobin.refusal("api/friend/add", with(mira)), "");
    EXPECT_TRUE(areFriends(mira, tobin) && areFriends(tobin, mira));
    EXPECT_NE(tobin.refusal("api/friend/add", with(mira)), "");
    EXPECT_NE(mira.refusal("api/friend/add", with(mira)), "");
    EXPECT_EQ(mira.refusal("api/friend/subtract", with(tobin)), "");
    EXPECT_FALSE(areFriends(mira, tobin) || areFriends(tobin, mira));
    mira.ask("api/friend/add", with(tobin));
    tobin.ask("api/friend/subtract", with(mira)); // refuses her
    EXPECT_EQ(tobin.json("api/user/notification")["data"]["friend_request"].toInt(), 1);
}

TEST_F(Social, FindsWhoMayBecomeAFriend)
{
    const auto expectFound = [this](const Guest& guest, bool expected) {
        const std::string id = str("playerid=\"", guest.id, '"');
        for (const auto& found :
             {tobin.ask("api/friend/searchname", {{"name", "tob"}}), tobin.ask("api/friend/search", with(guest))})
            EXPECT_EQ(found.find(id) != std::string::npos, expected) << found;
    };
    const Guest other = player("Tobias");
    expectFound(other, true);
    expectFound(tobin, false);
    tobin.ask("api/friend/add", with(other));
    other.ask("api/friend/add", with(tobin));
    expectFound(other, false);
}

TEST_F(Social, CarriesWhatFriendsSay)
{
    EXPECT_TRUE(mira.json("api/chat/say", {{"friendid", str(tobin.id)}, {"message", "hi"}}).has("error"));
    befriend();
    const std::string hostile =
        "</a><b onload='x'>\x01 \xE0\xB8\xAA\xE0\xB8\xA7\xE0\xB8\xB1\xE0\xB8\xAA\xE0\xB8\x94\xE0\xB8\xB5 "
        "and much more than fits into one line";
    for (const std::string message : {"first", "", hostile.c_str()}) {
        change("WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 60) "
               "INSERT INTO chat (sender, receiver, message, time) SELECT 1, 2, 'of others', 0 FROM n");
        mira.ask("api/chat/say", {{"friendid", str(tobin.id)}, {"message", message}});
    }
    EXPECT_EQ(tobin.json("api/user/notification")["data"]["chat"].toText(), str(mira.id, ":2"));
    const auto lines = tobin.json("api/chat", with(mira))["data"];
    ASSERT_EQ(lines.toList().size(), 2u);
    EXPECT_EQ(lines[0]["chat_message"].toText().substr(0, 20), "</a><b onload='x'> \xE0");
    EXPECT_EQ(toCharacters(lines[0]["chat_message"].toText()).size(), 40u);
    EXPECT_EQ(lines[1]["chat_message"].toText(), "first");
    EXPECT_FALSE(tobin.json("api/user/notification")["data"].has("chat")) << "it is read now";
}

TEST_F(Social, TellsOfNoLinesThatCannotBeRead)
{
    befriend();
    mira.ask("api/chat/say", {{"friendid", str(tobin.id)}, {"message", "hi"}});
    mira.ask("api/friend/subtract", with(tobin));
    EXPECT_FALSE(tobin.json("api/user/notification")["data"].has("chat"));
}

TEST_F(Social, KeepsLettersAndGiftsFromThirdParties)
{
    befriend();
    mira.ask("api/chat/say", {{"friendid", str(tobin.id)}, {"message", "a secret"}});
    const Guest thief = player("Corvin");
    EXPECT_EQ(toJson(thief.json("api/chat", with(tobin))).find("secret"), std::string::npos);
    EXPECT_EQ(toJson(thief.json("api/chat", with(mira))).find("secret"), std::string::npos);
    mira.ask("api/user/playerinfo"); // brings the day's gift
    const auto gift = mira.xml("api/user/giftlist").child("gifts").child("gift").attribute("giftid");
    ASSERT_NE(gift, "");
    EXPECT_NE(thief.refusal("api/user/giftopen", {{"giftid", gift}}), "");
    EXPECT_EQ(mira.refusal("api/user/giftopen", {{"giftid", gift}}), "");
}

TEST_F(Social, HasPeopleToTalkTo)
{
    const auto friendId = mira.xml("api/friend").child("friend").attribute("playerid");
    mira.ask("api/chat/say", {{"friendid", friendId}, {"message", "Hello!"}});
    EXPECT_EQ(mira.json("api/chat", {{"friendid", friendId}})["data"].toList().size(), 1u);
    wallClock::advance(10'000);
    const auto lines = mira.json("api/chat", {{"friendid", friendId}})["data"];
    ASSERT_EQ(lines.toList().size(), 2u);
    EXPECT_EQ(lines[0]["player_id"].toText(), friendId);
}

TEST_F(Social, RewardsEveryDayOfTheCalendarOnce)
{
    int day = 0;
    for (const int expected : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 1}) {
        const auto login = mira.xml("api/user/playerinfo").child("dailylogin");
        EXPECT_EQ(login.attribute("gift"), "1");
        EXPECT_EQ(login.attribute("day"), str(expected));
        EXPECT_EQ(mira.xml("api/user/playerinfo").child("dailylogin").attribute("gift"), "0") << "told once";
        wallClock::advance(24 * 3'600'000);
        ++day;
    }
    const auto before = mira.record();
    const auto cards = mira.cards().size();
    open(mira);
    const auto after = mira.record();
    EXPECT_EQ(after.gems, before.gems + 12);
    EXPECT_EQ(after.coin, before.coin + 16'000);
    EXPECT_EQ(after.lifeBottle, before.lifeBottle + 1);
    EXPECT_EQ(after.energyBottle, before.energyBottle + 1);
    EXPECT_GT(after.level, before.level);
    EXPECT_EQ(mira.cards().size(), cards + 2);
}

TEST_F(Social, RewardsBothSidesOfAnInvitation)
{
    const auto name = [](const Guest& guest, const std::string& referrer, const std::string& device) {
        return guest.refusal("api/user/referer", {{"refererid", referrer}, {"macaddress", device}});
    };
    EXPECT_NE(name(tobin, str(tobin.id), "a"), "");
    EXPECT_NE(name(tobin, "7", "a"), "");
    EXPECT_EQ(name(tobin, str(mira.id), "a"), "");
    EXPECT_NE(name(tobin, str(mira.id), "b"), "") << "once for an account";
    EXPECT_NE(name(player("Again"), str(mira.id), "a"), "") << "once for a device";
    EXPECT_EQ(mira.xml("api/user/myreferer").child("refer").text(), "1");
    open(mira);
    open(tobin);
    EXPECT_EQ(mira.cards().back().dataId, 243);
    EXPECT_EQ(tobin.record().gems, 10);

    const Guest late = player("Late");
    const auto hers = str(late.id); // which the game sends where a device has no name, as everybody knows
    EXPECT_EQ(name(player("Rascal"), str(mira.id), hers), "");
    EXPECT_EQ(name(late, str(mira.id), hers), "") << "nobody can take her referrer away";

    struct Step {
        int friends, card, gems;
    };
    for (const auto& [friends, card, gems] :
         {Step{4, 243, 0}, {5, 0, 5}, {10, 0, 5}, {11, 244, 0}, {45, 0, 25}, {49, 217, 0}})
    {
        EXPECT_EQ(rewards::ofInvitation(friends).card, card) << friends;
        EXPECT_EQ(rewards::ofInvitation(friends).gems, gems) << friends;
    }
}

TEST_F(Social, RedeemsACodeOnceForAPlayer)
{
    for (const std::string language : {"en", "th"}) {
        const auto news = mira.ask("api/website/news", {{"lang", language}});
        EXPECT_NE(news.find("WELCOME"), news.npos) << "nobody else tells the code";
    }
    EXPECT_FALSE(mira.json("api/promotioncode/redeemcode", {{"promotioncode", "welcome"}}).has("error"));
    EXPECT_TRUE(mira.json("api/promotioncode/redeemcode", {{"promotioncode", "WELCOME"}}).has("error"));
    EXPECT_FALSE(tobin.json("api/promotioncode/redeemcode", {{"promotioncode", "WELCOME"}}).has("error"));
    EXPECT_TRUE(tobin.json("api/promotioncode/redeemcode", {{"promotioncode", ""}}).has("error"));
    open(mira);
    EXPECT_EQ(mira.record().gems, 5 + 5) << "as the news promise";
}
