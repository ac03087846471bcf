#include "server/ServerTest.h"

#include "base/Number.h"
#include "base/Random.h"
#include "model/ActiveSkillType.h"
#include "model/EncryptManager.h"
#include "model/GameMetaData.h"
#include "rules/AllDuelPackageData.h"
#include "server/rules/Duels.h"
#include "server/rules/TurnPackage.h"

#include <cmath>

using namespace ActiveSkillType;

namespace {
class Duels : public ServerTest {
protected:
    const Guest mira = player("Mira");
    const Guest tobin = player("Tobin");
    const std::string partner = mira.xml("api/games/fightingpartner").child("player").attribute("id");
    const int energy = 22; ///< that players have who may just begin duels

    Duels()
    {
        for (const auto& guest : {mira, tobin}) guest.become([](Player& player) { player.level = duels::leastLevel; });
    }

    Value startRandom(const Guest& guest)
    {
        return guest.json("api/duel/random_start", {{"friendid", partner}})["data"];
    }

    static Value poll(const Guest& guest, int id)
    {
        return guest.json("api/duel/turn", {{"duelid", str(id)}, {"skipinfo", "false"}, {"startturn", "0"}})["data"];
    }

    static Value post(const Guest& guest, int id, const std::string& package)
    {
        return guest.json(
            "api/duel/turn",
            {{"duelid", str(id)}, {"skipinfo", "true"}, {"startturn", "0"}, {"action", "post"}, {"data", package}});
    }

    /// What a game does once it has heard of the opponent.
    static void countDown(const Guest& guest)
    {
        wallClock::advance(1'000);
        guest.ask("api/duel/alive");
    }

    /// A turn after which both have so much life.
    static std::string package(int own = 900, int other = 900)
    {
        AllDuelPackageData turn;
        turn.updatePlayerData.hp = own;
        turn.updateOpponentData.hp = other;
        return turn.toText();
    }

    /// Both players in a duel, the one who moves first in front.
    std::pair<Guest, Guest> meet(int& id)
    {
        id = startRandom(mira)["info"]["duel_id"].toInt();
        EXPECT_EQ(poll(mira, id)["status"].toText(), "wait");
        EXPECT_EQ(startRandom(tobin)["info"]["duel_id"].toInt(), id);
        return poll(mira, id)["myturn"].toBool() ? std::pair(mira, tobin) : std::pair(tobin, mira);
    }
};
}

TEST_F(Duels, PassTheTurnsToAndFro)
{
    int id = 0;
    const auto [first, second] = meet(id);
    const auto start = poll(second, id);
    EXPECT_EQ(start["status"].toText(), "start");
    EXPECT_FALSE(start["myturn"].toBool());
    EXPECT_EQ(start["opponent_info"][0]["name"].toText(), first.record().name);
    EXPECT_EQ(start["opponent_cards"][0]["sequence"].toInt(), 1);
    EXPECT_GT(parseJson(start["duel_info"]["a_friend_data"].toText())["cid"].toInt(), 0);

    const auto opening = package(), answer = package();
    EXPECT_TRUE(post(second, id, answer).has("error")) << "it is not their turn";
    EXPECT_FALSE(post(first, id, opening)["data"]["myturn"].toBool());
    post(first, id, opening); // the answer had got lost
    const auto turn = poll(second, id);
    EXPECT_TRUE(turn["myturn"].toBool());
    EXPECT_EQ(turn["turn"].toList().size(), 1u);
    EXPECT_EQ(turn["turn"][0]["data"].toText(), opening);

    const auto reply = package();
    post(second, id, reply);
    EXPECT_FALSE(post(first, id, opening)["data"]["myturn"].toBool()) << "a repeat that comes late is no new turn";
    EXPECT_EQ(poll(first, id)["turn"].toList().size(), 2u);
    EXPECT_TRUE(poll(first, id)["myturn"].toBool());
    post(first, id, package());

    const auto blow = package(900, 0);
    const auto end = post(second, id, blow)["data"];
    EXPECT_EQ(end["status"].toText(), "end");
    EXPECT_TRUE(end["duel_result_win"].toBool());
    const auto lost = poll(first, id);
    EXPECT_EQ(lost["status"].toText(), "end");
    EXPECT_FALSE(lost["duel_result_win"].toBool());
    EXPECT_EQ(lost["turn"][0]["data"].toText(), blow) << "the last turn is still to be seen";
    EXPECT_EQ(second.record().wins, 1);
    EXPECT_EQ(first.record().losses, 1);
}

TEST_F(Duels, AreLostByWhoFallsInTheirOwnTurn)
{
    int id = 0;
    const auto [first, second] = meet(id);
    EXPECT_FALSE(post(first, id, package(0, 0))["data"]["duel_result_win"].toBool());
    EXPECT_TRUE(poll(second, id)["duel_result_win"].toBool());
    EXPECT_EQ(first.record().losses, 1);
    EXPECT_EQ(second.record().wins, 1);
}

TEST_F(Duels, PassOnNoTurnThatWouldBreakTheOthersGame)
{
    const Value::List column(5, "fire");
    const Value::List ready(6, false), rounds(6, -1);
    const Value side =
        Value::Map{{"hp", 900}, {"buffTurn", rounds}, {"activeSkillRoundAllCards", rounds}, {"isReadyAllCards", ready}};
    const Value combo =
        Value::Map{{"cardIndex", 0}, {"baseAttack", 300.5}, {"combo", 2}, {"numBoom", 3}, {"element", "fire"}};
    const Value hit = Value::Map{{"fromCardIndex", 0},  {"myElement", "fire"}, {"attack", 360},           {"reflex", 0},
                                 {"opponentHP", 540.0}, {"selfHP", 900.0},     {"playerHasReflex", false}};
    const Value skill = Value::Map{{"fromCardIndex", 5},      {"activeSkillType", 20},
                                   {"activeSkillID", 9},      {"power", 1000.0},
                                   {"playerHP", 900.0},       {"opponentHP", 900.0},
                                   {"isCopySkill", false},    {"activeSkillRoundAllCards", rounds},
                                   {"isReadyAllCards", ready}};
    const Value turn = Value::Map{
        {"combo", 2},
        {"heartComboData", nullptr},
        {"hpAfterPassiveLostLife", -1},
        {"hpAfterPassiveHeal", 900},
        {"puzzleDiamondList", Value::List(6, column)},
        {"cardComboDatas", Value::List{combo, nullptr, nullptr, nullptr, nullptr, nullptr}},
        {"attackDuelOpponentDatas", Value::List{hit}},
        {"updatePlayerData", side},
        {"updateOpponentData", side},
        {"activeSkillDuelPackageDatas", Value::List{skill}},
    };
    const auto travelled = [](const Value& value) {
        const auto& cipher = EncryptManager::core();
        return cipher.decryptObj(cipher.encryptObj(value));
    };
    EXPECT_TRUE(isPlayable(travelled(turn)));

    const auto with = [](Value record, std::string_view member, Value value) {
        record.set(member, std::move(value));
        return record;
    };
    const Value noHearts =
        Value::Map{{"cardIndex", 0}, {"baseAttack", NAN}, {"combo", 0}, {"numBoom", 0}, {"element", nullptr}};
    EXPECT_TRUE(isPlayable(travelled(with(turn, "heartComboData", noHearts))));

    const std::pair<std::string_view, Value> attacks[] = {
        {"combo", "many"},
        {"combo", 1e300},
        {"combo", 1e6},
        {"surprise", 1},
        {"puzzleDiamondList", Value::List(6, Value::List(5, "gold"))},
        {"puzzleDiamondList", Value::List(5, column)},
        {"cardComboDatas", Value::List(7, combo)},
        {"cardComboDatas", Value::List{with(combo, "cardIndex", -1)}},
        {"attackDuelOpponentDatas", Value::List{with(hit, "fromCardIndex", 99)}},
        {"attackDuelOpponentDatas", Value::List{nullptr}},
        {"attackDuelOpponentDatas", Value::List(7, hit)},
        {"activeSkillDuelPackageDatas", Value::List(AllDuelPackageData::MOST_SKILLS + 1, skill)},
        {"activeSkillDuelPackageDatas", Value::List{with(skill, "activeSkillID", 9999)}},
        {"activeSkillDuelPackageDatas", Value::List{with(skill, "fromCardIndex", 6)}},
        {"updateOpponentData", Value::Map{}},
        {"updatePlayerData", with(side, "isReadyAllCards", Value::List(60, true))},
    };
    for (const auto& [member, value] : attacks)
        EXPECT_FALSE(isPlayable(travelled(with(turn, member, value)))) << member;
    EXPECT_FALSE(isPlayable("a text"));
}

TEST_F(Duels, TakeNoSkillsThatNobodyHas)
{
    const auto kindWith = [](auto passes) {
        for (const CardData& card : GameMetaData::cardDataByID())
            if (card.activeSkill && passes(*card.activeSkill)) return card.cardDataID;
        return 0;
    };
    const int healer = kindWith([](const ActiveSkill& skill) { return skill.skillType() == HEAL_XHP; });
    const int copier = kindWith([](const ActiveSkill& skill) { return skill.skillType() == COPY_SKILL_OTHER; });
    const auto skillOf = [](int kind) { return GameMetaData::getCardDataByID(kind)->activeSkill->skillID(); };
    for (const std::string cards : {"card", "offer"}) change(str("UPDATE ", cards, " SET data = 1"));
    int id = 0;
    const auto [first, second] = meet(id);
    const std::string lent = R"({"cid":1,"lv":1,"slv":1})";
    change("UPDATE duel SET aPartner = ?1, bPartner = ?1 WHERE id = ?2", lent, id);
    const auto use = [&, &mover = first](int ownLeader, int otherLeader, int skill) {
        change("UPDATE card SET data = ? WHERE player = ? AND troop = 0", ownLeader, mover.id);
        change("UPDATE card SET data = ? WHERE player = ? AND troop = 0", otherLeader, mira.id + tobin.id - mover.id);
        change("UPDATE duel SET next = ?, aTroop = '', bTroop = '' WHERE id = ?", mover.id, id);
        AllDuelPackageData turn;
        turn.updatePlayerData.hp = turn.updateOpponentData.hp = 900;
        turn.activeSkillDuelPackageDatas.push_back({.activeSkillID = skill, .playerHP = 900, .opponentHP = 900});
        return !post(mover, id, turn.toText()).has("error");
    };
    EXPECT_TRUE(use(healer, copier, skillOf(healer)));
    EXPECT_FALSE(use(healer, copier, skillOf(copier)));
    EXPECT_TRUE(use(copier, healer, skillOf(healer))) << "a copy of the opponent's";
    EXPECT_FALSE(use(copier, copier, skillOf(healer)));
}

TEST_F(Duels, GoOnWithTheTroopsThatTheyBeganWith)
{
    int id = 0;
    meet(id);
    const auto shown = poll(tobin, id)["opponent_cards"];
    change("UPDATE card SET troop = -1 WHERE player = ? AND troop > 0", mira.id);
    EXPECT_EQ(poll(tobin, id)["opponent_cards"], shown);
}

TEST_F(Duels, KeepOnlyWhatIsStillAskedFor)
{
    int id = 0;
    auto [mover, other] = meet(id);
    for (int i = 0; i < 9; ++i) {
        EXPECT_FALSE(post(mover, id, package()).has("error"));
        std::swap(mover.token, other.token);
    }
    EXPECT_EQ(poll(mira, id)["turn"].toList().size(), 9u);
    const Transaction transaction(house.db);
    EXPECT_EQ(house.db.value<int>("SELECT count(*) FROM turn"), 7);
}

TEST_F(Duels, OpenRoomsForThoseWhoKnowTheWord)
{
    const auto opened =
        mira.json("api/duel/roomcreate", {{"friendid", partner}, {"usepassword", "true"}, {"password", "tide"}});
    const auto id = opened["data"]["info"]["duel_id"].toText();
    EXPECT_EQ(opened["data"]["energy"].toInt(), energy - duels::energyCost);
    EXPECT_TRUE(mira.json("api/duel/roomlist")["data"].toList().empty()) << "one's own room";
    EXPECT_EQ(tobin.json("api/duel/roomlist")["data"][0]["usepassword"].toInt(), 1);

    const auto join = [&](const std::string& word) {
        return tobin.json("api/duel/joinroom", {{"duelid", id}, {"password", word}, {"friendid", partner}})
            .has("error");
    };
    EXPECT_TRUE(tobin.json("api/duel/checkpassword", {{"duelid", id}, {"password", "ebb"}}).has("error"));
    EXPECT_TRUE(join("ebb"));
    EXPECT_FALSE(join("tide"));
    EXPECT_TRUE(tobin.json("api/duel/roomlist")["data"].toList().empty());
    EXPECT_FALSE(tobin.json("api/duel/checkpassword", {{"duelid", id}, {"password", "tide"}}).has("error"))
        << "the word is right, though the room has gone";
    EXPECT_TRUE(join("tide"));
}

TEST_F(Duels, ListRoomsOfFriendsFirst)
{
    change("INSERT INTO friend (player, friend) VALUES (?1, ?2), (?2, ?1)", mira.id, tobin.id);
    tobin.ask("api/duel/roomcreate", {{"friendid", partner}});
    change("WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 60) "
           "INSERT INTO duel (a, aPartner, aSeen, random, password) SELECT ?, '', ?, 0, '' FROM n",
           player("Host").id, wallClock::seconds());
    EXPECT_EQ(mira.json("api/duel/roomlist")["data"][0]["name"].toText(), "Tobin");

    const auto hears = [this] { return mira.json("api/user/notification")["data"]["friend_room"].toInt(); };
    EXPECT_EQ(hears(), 1);
    mira.become([](Player& player) { player.level = duels::leastLevel - 1; });
    EXPECT_EQ(hears(), 0) << "the Colosseum would refuse her";
}

TEST_F(Duels, GoToWhoeverStays)
{
    int id = 0;
    meet(id);
    mira.ask("api/duel/leave");
    mira.ask("api/duel/leave"); // the game sends it twice on some ways out
    EXPECT_EQ(poll(tobin, id)["status"].toText(), "discon");
    EXPECT_EQ(tobin.record().wins, 1);
    EXPECT_EQ(mira.record().losses, 1);

    const int before = id;
    meet(id);
    mira.ask("api/duel/leave", {{"duelid", str(before)}});
    EXPECT_EQ(poll(tobin, id)["status"].toText(), "start") << "it has come late";
    for (int i = 0; i < 5; ++i) {
        wallClock::advance(9000);
        tobin.ask("api/duel/alive");
    }
    EXPECT_EQ(poll(tobin, id)["status"].toText(), "discon") << "nothing was heard of the other";
    EXPECT_EQ(tobin.record().wins, 2);

    const auto [first, second] = meet(id);
    for (int i = 0; i < 21; ++i) {
        wallClock::advance(9000);
        first.ask("api/duel/alive");
        second.ask("api/duel/alive");
    }
    EXPECT_EQ(poll(second, id)["status"].toText(), "discon") << "the other is there, but never moves";
    EXPECT_EQ(first.record().wins + second.record().wins, 3);

    meet(id);
    mira.ask("api/user/playerinfo");
    EXPECT_EQ(poll(tobin, id)["status"].toText(), "discon") << "the other's game was ended and started again";
}

TEST_F(Duels, GoOnWhenTheServerComesBack)
{
    int id = 0;
    meet(id);
    wallClock::advance(300'000);
    const House again(house.setup);
    EXPECT_EQ(poll(tobin, id)["status"].toText(), "start") << "whoever asks first must not win";
}

TEST_F(Duels, LetNobodyInTooEarly)
{
    const auto room = mira.json("api/duel/roomcreate", {{"friendid", partner}})["data"]["info"]["duel_id"].toText();
    tobin.become([](Player& player) { player.level = duels::leastLevel - 1; });
    for (const auto* path : {"api/duel/joinroom", "api/duel/random_start", "api/duel/roomcreate"})
        EXPECT_TRUE(tobin.json(path, {{"duelid", room}, {"friendid", partner}}).has("error")) << path;
}

TEST_F(Duels, GiveTheEnergyBackWhenNobodyCame)
{
    startRandom(mira);
    EXPECT_EQ(mira.record().energy(), energy - duels::energyCost);
    mira.ask("api/duel/leave");
    EXPECT_EQ(mira.record().energy(), energy);
    startRandom(mira);
    EXPECT_EQ(mira.xml("api/user/playerinfo").child("energy").text(), str(energy)) << "the game was ended while it waited";

    const auto comes = [this] {
        const int id = startRandom(mira)["info"]["duel_id"].toInt();
        for (int i = 0; i < 2; ++i) { // the answer that tells of the opponent gets lost
            wallClock::advance(7'000);
            EXPECT_EQ(poll(mira, id)["status"].toText(), "start");
        }
    };
    comes();
    mira.ask("api/duel/leave");
    EXPECT_EQ(mira.record().energy(), energy) << "and its repeat is still on its way";
    EXPECT_EQ(mira.record().losses, 0);
    comes();
    countDown(mira);
    const House again(house.setup); // a player's own server ends with the game
    mira.ask("api/duel/leave");
    EXPECT_EQ(mira.record().losses, 1);
}

TEST_F(Duels, MeetOnlyThoseWhoStillWait)
{
    EXPECT_EQ(tobin.json("api/user/notification")["data"]["duel"].toInt(), 0);
    const auto room = startRandom(mira)["info"]["duel_id"].toInt();
    EXPECT_EQ(tobin.json("api/user/notification")["data"]["duel"].toInt(), 1);
    EXPECT_EQ(mira.json("api/user/notification")["data"]["duel"].toInt(), 0) << "oneself";
    wallClock::advance(9000);
    EXPECT_EQ(tobin.json("api/user/notification")["data"]["duel"].toInt(), 0);
    EXPECT_NE(startRandom(tobin)["info"]["duel_id"].toInt(), room);
}

TEST_F(Duels, BringPlayersOfASimilarLevelTogether)
{
    const auto guest = [this](const std::string& name, int level) {
        const auto guest = player(name);
        guest.become([level](Player& player) { player.level = level; });
        return guest;
    };
    const auto beginner = guest("Beginner", duels::leastLevel - 1), veteran = guest("Veteran", 20);
    const auto hears = [](const Guest& guest) { return guest.json("api/user/notification")["data"]["duel"].toInt(); };
    const int id = startRandom(mira)["info"]["duel_id"].toInt();
    EXPECT_EQ(hears(beginner), 0) << "the Colosseum would refuse them";
    EXPECT_EQ(hears(veteran), 0);
    EXPECT_NE(startRandom(veteran)["info"]["duel_id"].toInt(), id);

    tobin.ask("api/duel/roomcreate", {{"friendid", partner}});
    EXPECT_EQ(hears(tobin), 0) << "he waits for a friend";
    tobin.ask("api/duel/leave");
    EXPECT_EQ(hears(tobin), 1);
    wallClock::advance(7'000);
    EXPECT_EQ(poll(mira, id)["status"].toText(), "wait") << "whoever has heard of her gets the time to come";
    EXPECT_EQ(hears(guest("Late", duels::leastLevel)), 0) << "it is too short for anybody else";
    wallClock::advance(7'000);
    EXPECT_EQ(poll(mira, id)["status"].toText(), "wait");
    EXPECT_EQ(startRandom(tobin)["info"]["duel_id"].toInt(), id);
}

TEST_F(Duels, ShowBothSidesTheCardThatWasOffered)
{
    const auto offered = mira.xml("api/games/fightingpartner").child("player");
    const auto id = mira.json("api/duel/random_start", {{"friendid", offered.attribute("id")}});
    change("UPDATE card SET data = 400 WHERE player = ?", offered.attribute("id"));
    startRandom(tobin);
    const auto info = poll(tobin, id["data"]["info"]["duel_id"].toInt())["duel_info"];
    EXPECT_EQ(parseJson(info["a_friend_data"].toText())["cid"].toText(), offered.child("card").attribute("id"));
}

TEST_F(Duels, SendSomebodyToThoseWhomNobodyMeets)
{
    const int id = startRandom(mira)["info"]["duel_id"].toInt();
    EXPECT_EQ(poll(mira, id)["status"].toText(), "wait");
    wallClock::advance(7'000);
    ASSERT_EQ(poll(mira, id)["status"].toText(), "start");

    // The player's game tells of troops that have no such skills.
    AllDuelPackageData lie;
    lie.updatePlayerData.hp = lie.updateOpponentData.hp = 1'000'000;
    lie.updateOpponentData.counters = {{0, 0}, {true, true, true, true, true, true}};
    if (poll(mira, id)["myturn"].toBool()) post(mira, id, lie.toText());
    countDown(mira);
    EXPECT_FALSE(poll(mira, id)["myturn"].toBool()) << "they think before they move";
    wallClock::advance(5'000);
    const Value answer = poll(mira, id);
    ASSERT_TRUE(answer["myturn"].toBool());
    const auto turn = answer["turn"][0]["data"].toText();
    EXPECT_TRUE(isPlayable(EncryptManager::core().decryptObj(parseHex(turn))));
    EXPECT_GT(AllDuelPackageData::read(turn).combo, 0);
}

TEST_F(Duels, LetNobodyHaveTheServerPlayInVain)
{
    // What a refused request had the server do would be undone, and done again with the next one.
    const auto isRefusedAtOnce = [this](Texts parameters) {
        const auto next = [] { return chance::below(1'000'000'000); };
        chance::seed(7);
        const int first = next();
        chance::seed(7);
        return mira.json("api/duel/turn", std::move(parameters)).has("error") && next() == first;
    };
    const int id = startRandom(mira)["info"]["duel_id"].toInt();
    wallClock::advance(7'000);
    EXPECT_TRUE(isRefusedAtOnce({{"duelid", str(id)}, {"skipinfo", std::string(300, 'a')}}));
    EXPECT_EQ(post(mira, id, "no turn")["data"]["status"].toText(), "start");
    change("UPDATE duel SET next = b WHERE id = ?", id);
    wallClock::advance(7'000);
    EXPECT_TRUE(isRefusedAtOnce({{"duelid", str(id)}, {"action", "post"}, {"data", package()}}));
}

TEST_F(Duels, LetShieldsHoldAgainstTheServersOwnPlayers)
{
    int shield = 0;
    for (const CardData& card : GameMetaData::cardDataByID())
        if (card.activeSkill && card.activeSkill->skillType() == DEBUFF_ATTACK_100PERCENT_ALLXGREEN_XROUND)
            shield = card.cardDataID;
    change("UPDATE card SET data = ? WHERE player = ? AND troop = 0", shield, mira.id);
    const int id = startRandom(mira)["info"]["duel_id"].toInt();
    wallClock::advance(7'000);
    poll(mira, id);
    change("UPDATE duel SET next = a WHERE id = ?", id);

    AllDuelPackageData turn;
    turn.updatePlayerData = {.hp = 5'000, .buffTurn = {2, 0, 0, 0, 0, 0}};
    turn.updateOpponentData.hp = 5'000;
    ASSERT_FALSE(post(mira, id, turn.toText()).has("error"));
    wallClock::advance(4'000);
    const auto answer = AllDuelPackageData::read(poll(mira, id)["turn"][0]["data"].toText());
    for (const auto& blow : answer.attackDuelOpponentDatas) EXPECT_EQ(blow.attack, 0);
}

TEST_F(Duels, LetCopiedShieldsHoldForAllTheirRounds)
{
    int copier = 0;
    const CardData* shield = nullptr;
    for (const CardData& card : GameMetaData::cardDataByID()) {
        if (!card.activeSkill) continue;
        const int type = card.activeSkill->skillType();
        if (type == COPY_SKILL_SELF) copier = card.cardDataID;
        if (type == DEBUFF_ATTACK_100PERCENT_ALLXGREEN_XROUND &&
            (!shield || card.activeSkill->power() > shield->activeSkill->power()))
            shield = &card;
    }
    change("UPDATE card SET data = ? WHERE player = ? AND troop = 0", copier, mira.id);
    change("UPDATE card SET data = ? WHERE player = ? AND troop = 1", shield->cardDataID, mira.id);
    const int id = startRandom(mira)["info"]["duel_id"].toInt();
    wallClock::advance(7'000);
    poll(mira, id);
    change("UPDATE duel SET next = a WHERE id = ?", id);

    const ActiveSkill& skill = *shield->activeSkill;
    AllDuelPackageData turn;
    turn.updatePlayerData.hp = turn.updateOpponentData.hp = 5'000;
    turn.activeSkillDuelPackageDatas = {{.activeSkillType = skill.skillType(),
                                         .activeSkillID = skill.skillID(),
                                         .power = skill.power(),
                                         .isCopySkill = true,
                                         .counters = {std::vector<int>(6), std::vector<bool>(6)}}};
    for (int round = 1; round < skill.power(); ++round) {
        ASSERT_FALSE(post(mira, id, turn.toText()).has("error"));
        turn.activeSkillDuelPackageDatas.clear();
        wallClock::advance(4'000);
        const auto answer = AllDuelPackageData::read(poll(mira, id)["turn"][0]["data"].toText());
        for (const auto& blow : answer.attackDuelOpponentDatas) EXPECT_EQ(blow.attack, 0) << round;
    }
}

TEST_F(Duels, BringNewFacesEachTime)
{
    std::set<std::string> names, troops;
    for (int i = 0; i < 5; ++i) {
        mira.become([](Player& player) { player.changeEnergy(duels::energyCost); });
        const int id = startRandom(mira)["info"]["duel_id"].toInt();
        wallClock::advance(7'000);
        const Value duel = poll(mira, id);
        names.insert(duel["opponent_info"][0]["name"].toText());
        troops.insert(toJson(duel["opponent_cards"]));
        EXPECT_EQ(duel["opponent_cards"].toList().size(), 5u);
        EXPECT_EQ(toJson(poll(mira, id)["opponent_cards"]), toJson(duel["opponent_cards"])) << "not in mid-duel";
        countDown(mira);
        mira.ask("api/duel/leave");
    }
    EXPECT_EQ(names.size(), 5u);
    EXPECT_GE(troops.size(), 4u) << "few kinds are a match for the first cards, so two may happen to be alike";
    EXPECT_EQ(
        house.db.value<int>("SELECT count(*) FROM player LEFT JOIN score ON player = id WHERE computer AND level < ? "
                            "AND (player IS NOT NULL OR player.wins + player.losses > 0)",
                            duels::leastLevel),
        0)
        << "nobody fights whom the Colosseum would still refuse";
}

TEST_F(Duels, AreFairHoweverWellSomebodyPlays)
{
    struct Case {
        int duelsBefore, combosInTen;
        double combos, victories; ///< that somebody aims at in a move, and that are fair
    };
    for (const auto& [duelsBefore, combosInTen, combos, victories] :
         {Case{0, 25, 2, 0.8}, Case{20, 25, 2, 0.43}, Case{20, 37, 3, 0.57}, Case{20, 55, 4.6, 0.75}})
    {
        constexpr int duels = 12, tries = 40;
        int won = 0;
        for (int i = 0; i < duels; ++i) {
            mira.become([&, before = duelsBefore, usual = combosInTen](Player& player) {
                player.changeEnergy(duels::energyCost);
                player.losses = before;
                player.combosInTen = usual;
            });
            const int id = startRandom(mira)["info"]["duel_id"].toInt();
            wallClock::advance(7'000);
            poll(mira, id);
            const Transaction transaction(house.db);
            auto player = Player::load(house.db, mira.id);
            const auto duel = duels::look(house.db, player, id).duel;
            const auto own = duels::side(house.db, duel, duel.a), other = duels::side(house.db, duel, duel.b);
            for (int k = 0; k < tries; ++k) won += forecast(own, combos, other, 2).won;
        }
        EXPECT_NEAR(won / double(duels * tries), victories, 0.17) << combos;
    }
}

TEST_F(Duels, BringTheServersOwnPlayersNoVictories)
{
    mira.ask("api/duel/prizestatus"); // deals them some for the week
    const auto victories = [this] {
        const Transaction transaction(house.db);
        return house.db.value<int>("SELECT sum(player.wins) + sum(score.wins) FROM player JOIN score ON player = id "
                                   "WHERE computer");
    };
    const int dealt = victories();
    const int id = startRandom(mira)["info"]["duel_id"].toInt();
    wallClock::advance(7'000);
    EXPECT_EQ(poll(mira, id)["status"].toText(), "start");
    countDown(mira);
    mira.ask("api/duel/leave");
    EXPECT_EQ(mira.record().losses, 1);
    EXPECT_EQ(victories(), dealt) << "they fight all who are alone, and would lead every ranking";
}

TEST_F(Duels, RememberHowWellSomebodyPlays)
{
    int id = 0;
    auto [mover, other] = meet(id);
    AllDuelPackageData turn;
    turn.updatePlayerData.hp = turn.updateOpponentData.hp = 900;
    turn.combo = 6;
    post(mover, id, turn.toText());
    EXPECT_NEAR(mover.record().combosInTen, Player{}.combosInTen, 5) << "a single move may have been luck";
    for (int i = 0; i < 60; ++i) {
        std::swap(mover.token, other.token);
        EXPECT_FALSE(post(mover, id, turn.toText()).has("error"));
    }
    EXPECT_NEAR(mover.record().combosInTen, 60, 6);
}

TEST_F(Duels, RankEverybodyByTheirVictories)
{
    const int victories[] = {0, 1, 15, 16, 17, 255, 256, 300, 4095, 4096, 5000, 65'535, 65'536, 70'000, 900'000};
    int id = 100'001;
    for (const int wins : victories) change("UPDATE player SET wins = ? WHERE id = ?", wins, id++);
    change("UPDATE player SET status = 'banned' WHERE wins = 5000");
    for (const int wins : victories) {
        mira.become([wins](Player& player) { player.wins = wins; });
        const Transaction transaction(house.db);
        EXPECT_EQ(duels::worldRank(house.db, Player::load(house.db, mira.id)),
                  1 + house.db.value<int>("SELECT count(*) FROM player WHERE wins > ? AND status <> 'banned'", wins))
            << wins;
    }
    const Transaction transaction(house.db);
    for (const auto& row : duels::worldRanking(house.db))
        EXPECT_EQ(row.rank, duels::worldRank(house.db, row.player)) << "in the hall of fame with " << row.wins;
}

TEST_F(Duels, ShareThePrizesOfAWeek)
{
    const auto round = [this] { return mira.json("api/duel/prizestatus")["data"]["duel_round"].toInt(); };
    EXPECT_EQ(round(), 1);
    std::vector<Guest> people;
    for (int i = 0; i < 14; ++i) {
        people.push_back(player(str("Guest", i)));
        change("INSERT INTO score (round, player, wins, losses) VALUES (?, ?, ?, 0)", duels::round(), people.back().id,
               i < 12 ? 100 - i : 0);
    }
    change("UPDATE player SET computer = 1 WHERE id = ?", people[1].id);
    change("UPDATE player SET status = 'banned' WHERE id IN (?, ?)", people[2].id, people[12].id);
    EXPECT_EQ(mira.json("api/duel/weeklyranking")["data"][2]["player_id"].toInt(), people[3].id);
    const auto prizes = duels::prizes(duels::round());
    wallClock::advance((duels::secondsLeft() - 2 * 3600) * 1000LL); // summer time may begin
    EXPECT_EQ(round(), 1);
    wallClock::advance(8 * 24 * 3'600'000LL); // and nobody has fought in the second week
    EXPECT_EQ(round(), 3);

    std::string won;
    for (const auto& guest : people) {
        const auto gift = guest.xml("api/user/giftlist").child("gifts").child("gift").attribute("cardid");
        const auto prize = std::ranges::find(prizes, toInt(gift));
        won += prize == prizes.end() ? '-' : static_cast<char>('1' + (prize - prizes.begin()));
    }
    EXPECT_EQ(won.substr(0, 11), "1--12222222") << "the second is one of the server's own, and the third is banned";
    EXPECT_EQ(std::ranges::count(won.substr(11), '3'), 1) << won;
}

TEST_F(Duels, RewardTheBestOfTheWeek)
{
    mira.ask("api/duel/prizestatus"); // the week begins
    const auto beat = [this](const Guest& other) {
        for (const auto& guest : {mira, other})
            guest.become([](Player& player) { player.level = duels::leastLevel, player.changeEnergy(20); });
        startRandom(mira);
        startRandom(other);
        other.ask("api/duel/leave");
    };
    for (int i = 0; i < 10; ++i) beat(player(str("Rival", i)));
    for (int day = 0; day < 2; ++day) {
        for (int i = 0; i < 3; ++i) beat(tobin); // or a second account would do
        wallClock::advance(24 * 3'600'000);
    }
    const auto best = mira.json("api/duel/weeklyranking", {{"type", "open"}})["data"][0];
    EXPECT_EQ(best["name"].toText(), "Mira");
    EXPECT_EQ(best["win"].toInt(), 12) << "the first victory of a day over the same player";
    const auto prize = duels::prizes(duels::round())[0];
    int late = 0;
    mira.become([](Player& player) { player.changeEnergy(20); });
    tobin.become([](Player& player) { player.changeEnergy(20); });
    meet(late);
    wallClock::advance(7 * 24 * 3'600'000LL);
    mira.ask("api/duel/leave"); // the new week's first result comes before anybody has looked at the prizes
    mira.ask("api/duel/prizestatus");
    EXPECT_EQ(mira.xml("api/user/giftlist").child("gifts").child("gift").attribute("cardid"), str(prize));
    EXPECT_LT(mira.json("api/duel/weeklyranking")["data"][0]["win"].toInt(), 12) << "a new week";
}
