/*
 * Checks the records that surround a battle: cleared-level bits, the deck summary, the friend to
 * invite, gift ranks and the addresses of each edition. QuestBitFlag, GameInitialData,
 * GameMetaData and ArdentideSetting are used through their class names, so what one test puts
 * there can outlast it. The edition test therefore empties the server setting at its end, and the
 * QuestBitFlag test needs a process in which nobody has called Init yet.
 */
#include "base/DataError.h"
#include "base/TestHome.h"
#include "model/ArdentideSetting.h"
#include "model/GameInitialData.h"
#include "model/GameMetaData.h"
#include "model/GiftData.h"
#include "model/LevelFlags.h"
#include "model/QuestBitFlag.h"

#include <gmock/gmock.h>

#include <map>

using testing::ElementsAre;

namespace {
TEST(ClearedLevels, StandInTheOrderOfTheirIds)
{
    // Ids count from 1 at the highest bit of the first word. The digit C is binary 1100, so ids 1
    // and 2 are cleared, and the last bit of two words is id 64. A lone 8 after sixteen digits
    // opens a third word, which gives 65.
    const struct {
        const char* text;
        std::vector<std::uint32_t> cleared;
    } cases[] = {
        {"80000000 00000001", {1, 64}}, {"c0000000", {1, 2}},
        {"C0000000\n", {1, 2}},         {"0000000G", {}},
        {"00000000\t00000000 8", {65}}, {"", {}},
    };
    for (const auto& [text, cleared] : cases) {
        const LevelFlags flags(text);
        std::vector<std::uint32_t> found;
        // Id 0 and ids past the end of the text are asked for too; they must read as not cleared.
        for (std::uint32_t id = 0; id <= 100; ++id)
            if (flags.cleared(id)) found.push_back(id);
        EXPECT_EQ(found, cleared) << text;
    }
}

TEST(ClearedLevels, CanBeSetWithinTheWordsThatTheServerSent)
{
    // Must run before any Init in this process. A bit set too early is dropped, not kept for
    // later.
    EXPECT_FALSE(QuestBitFlag::IsInit());
    QuestBitFlag::SetBit(1);
    EXPECT_FALSE(QuestBitFlag::CheckBit(1));

    QuestBitFlag::Init("");
    EXPECT_TRUE(QuestBitFlag::IsInit());
    QuestBitFlag::Init("80000001");
    // One word holds ids 1 to 32, so these three lie outside it. Setting them must neither enlarge
    // the flags nor touch another bit.
    for (const std::uint32_t id : {0u, 33u, 4'000'000'000u}) {
        QuestBitFlag::SetBit(id);
        EXPECT_FALSE(QuestBitFlag::CheckBit(id)) << id;
    }
    QuestBitFlag::SetBit(5);
    EXPECT_TRUE(QuestBitFlag::CheckBit(5));
    QuestBitFlag::SetBit(5, false);
    EXPECT_FALSE(QuestBitFlag::CheckBit(5));
    EXPECT_TRUE(QuestBitFlag::CheckBit(1) && QuestBitFlag::CheckBit(32));

    LevelFlags flags("00000000 00000000");
    flags.set(5);
    flags.set(64);
    // Id 5 is the fifth bit from the left, binary 0000 1000 or 08, and id 64 is the very last. The
    // text comes back without the space between the words.
    EXPECT_EQ(flags.text(), "0800000000000001");
}

TEST(BattleRecords, ADeckReportsEachSlot)
{
    const auto leader = make<UserCard>();
    leader->cardDataID(1);
    leader->level = 5;
    leader->skillLevel = 1;
    // Only the leader was given, so the other five of the six slots report null.
    EXPECT_THAT(BattleDeck().initWithCards(leader).summary(),
                ElementsAre(R"({"cid":1,"lv":5,"slv":1})", "null", "null", "null", "null", "null"));
}

TEST(BattleRecords, ALogoutForgetsTheCompanionToInvite)
{
    GameInitialData::newFriendData = FriendData{.name = "Mali"};
    GameInitialData::reset();
    EXPECT_FALSE(GameInitialData::newFriendData) << "the next player never met her";
}

TEST(BattleRecords, AGiftCardRanksByItsStars)
{
    GameMetaData::initialize();
    // Indexed by stars. Entry 0 only fills the place, since cards have at least one star.
    constexpr std::string_view ranks[] = {"",     "bronze", "bronze", "bronze", "silver", "silver",
                                          "gold", "gold",   "gold",   "epic",   "epic"};
    for (const auto& card : GameMetaData::cardDataByID())
        EXPECT_EQ(GiftData::rankOf(card.cardDataID), ranks[card.star]) << card.cardDataID;
    EXPECT_EQ(GiftData::rankOf(0), "");
    EXPECT_THROW(GiftData::rankOf(GameMetaData::totalCards() + 1), DataError);
}

TEST(Editions, HaveTheirOwnServersAndShareSomeStores)
{
    const TestHome home;
    using Edition = ArdentideSetting;
    // Zone to bundle id, base URL, Play Store and App Store link, in that order; the field numbers
    // below index this array.
    std::map<std::string, std::array<std::string, 4>> editions;
    for (const char* zone : {"", "qex", "ironvale", "asia", "cambodia", "test"}) {
        Edition::SetupArdentideSetting(zone);
        EXPECT_EQ(Edition::SERVER_ZONE, zone);
        EXPECT_EQ(Edition::cmsURL, Edition::baseURL + "pictures/");
        EXPECT_EQ(Edition::pictureURL, Edition::baseURL + "assets/game/pictures/");
        EXPECT_EQ(Edition::noticeURL, Edition::baseURL + "page/notice");
        editions[zone] = {Edition::bundleID, Edition::baseURL, Edition::playStoreURL, Edition::appStoreURL};
    }
    // Counts distinct values of one field over the six zones, so 6 means that no two editions
    // share it.
    const auto different = [&](int field) {
        std::set<std::string> values;
        for (const auto& [zone, edition] : editions) values.insert(edition[field]);
        return values.size();
    };
    EXPECT_EQ(different(0), 6u);
    EXPECT_EQ(different(1), 6u);
    EXPECT_EQ(different(2), 5u);
    EXPECT_EQ(editions["test"][2], editions["asia"][2]);
    EXPECT_EQ(different(3), 3u);
    EXPECT_NE(editions["asia"][3], editions["cambodia"][3]);
    EXPECT_EQ(editions["test"][3], editions[""][3]);

    // Zone names are matched by case, and an unknown one falls back to the edition with the empty
    // name.
    Edition::SetupArdentideSetting("ASIA");
    EXPECT_EQ(Edition::SERVER_ZONE, "") << "no such edition";
    EXPECT_EQ(Edition::bundleID, editions[""][0]);

    const std::pair<const char*, std::string> servers[] = {
        {"http://127.0.0.1:8080", "http://127.0.0.1:8080/"},
        {"192.168.1.7:8080", "http://192.168.1.7:8080/"},
        {"HTTP://Tide.Example:80//", "http://tide.example/"},
        {"https://tide.example:443/Games/", "https://tide.example/Games/"},
    };
    for (const auto& [typed, server] : servers) {
        // The setting must be stored before the setup call, which takes the base URL and the store
        // link from it.
        settings::set("server", typed);
        Edition::SetupArdentideSetting("asia");
        EXPECT_EQ(Edition::baseURL, server);
        EXPECT_EQ(Edition::playStoreURL, server + "store/android/asia");
    }
    settings::set("server", "");
}
}
