#include "server/EveryOperation.h"

#include "base/Encoding.h"
#include "model/EncryptManager.h"
#include "rules/AllDuelPackageData.h"
#include "server/Routes.h"
#include "server/rules/Duels.h"
#include "server/rules/Gifts.h"
#include "server/rules/Shop.h"

EveryOperation::EveryOperation() : cases(makeCases())
{
    for (const auto& guest : {mira, tobin})
        guest.become([](Player& player) {
            player.level = duels::leastLevel;
            player.cleared.assign(player.cleared.size(), 'F'); // the first battle costs nothing until it is won
        });
}

EveryOperation::Texts EveryOperation::prepare(const Case& request)
{
    auto parameters = request.parameters();
    mira.become([](Player& player) {
        player.coin = 100'000;
        player.gems = player.lifeBottle = player.energyBottle = 100;
        player.bagSlot = 10'000;
        player.changeEnergy(player.maxEnergy());
        player.changeEnergy(-5);
    });
    return parameters;
}

bool EveryOperation::succeeded(const std::string& path, const std::string& reply)
{
    const bool isJson = std::holds_alternative<Value (*)(Call&)>(routes.at(path).answer);
    if (isJson) return parseJson(reply)["success"].toBool();
    const auto root = parseXml(reply);
    EXPECT_TRUE(root.attribute("success") == "true" || root.child("description"));
    return root.attribute("success") == "true";
}

std::string EveryOperation::everything()
{
    const Transaction transaction(house.db);
    std::string all;
    const auto tables = house.db.rows<std::string>(
        "SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite%' AND name <> 'answer'");
    for (const auto& [table] : tables) {
        std::string columns;
        for (const auto& [column] : house.db.rows<std::string>("SELECT name FROM pragma_table_info(?)", table))
            columns += str(columns.empty() ? "" : " || '|' || ", "coalesce(", column, ", '')");
        for (const auto& [row] : house.db.rows<std::string>(str("SELECT ", columns, " FROM ", table)))
            all += row + '\n';
    }
    return all;
}

XmlNode EveryOperation::startBattle() const
{
    return mira.xml("api/games/startlevel", {{"levelid", "45"}, {"followercardid", "1"}}).child("playing");
}

EveryOperation::Texts EveryOperation::paidAt(const std::string& partnerHouse)
{
    Transaction transaction(house.db);
    shop::pay(house.db, shop::openPayment(house.db, mira.id, partnerHouse, 5), 5);
    transaction.commit();
    return {};
}

std::string EveryOperation::tobinsRoom() const
{
    tobin.become([](Player& player) { player.changeEnergy(20); });
    const auto reply = tobin.json("api/duel/roomcreate", {{"friendid", partner}});
    return reply["data"]["info"]["duel_id"].toText();
}

std::string EveryOperation::duelUnderWay() const
{
    const auto room = tobinsRoom();
    mira.become([](Player& player) { player.changeEnergy(20); });
    mira.ask("api/duel/joinroom", {{"duelid", room}, {"friendid", partner}});
    return room;
}

std::vector<EveryOperation::Case> EveryOperation::makeCases()
{
    const auto always = [](Texts parameters) { return [parameters] { return parameters; }; };
    const auto nothing = always({});
    const auto purchase = [this] { return parseJson(ask("store/purchase", {{"product", "buy_5_gem"}}))["data"]; };
    return {
        {"api/user/playerinfo", nothing},
        {"api/user/playercards", nothing},
        {"api/user/playerstat", nothing},
        {"api/user/syncenergy", nothing},
        {"api/user/notification", nothing},

        {"api/games/startlevel", always({{"levelid", "45"}, {"followercardid", "1"}})},
        {"api/games/finishlevel",
         [this] {
             const auto serial = startBattle().attribute("serial");
             wallClock::advance(60'000); // it has to be fought
             return Texts{{"data", EncryptManager::core().encryptUTF(Value::Map{{"serial", serial}})}};
         }},
        {"api/games/fightingpartner", nothing},
        {"api/games/events", nothing},
        {"api/user/uselifebottle",
         [this] {
             return Texts{{"playingid", startBattle().attribute("id")}};
         }},
        {"api/user/useenergybottle", nothing},

        {"api/user/managetroop",
         [this] {
             return Texts{{"cardid", str(mira.cards()[0].id, ",0,0,0,", mira.give(1))}};
         }},
        {"api/user/playercardsarchives", nothing},
        {"api/card/enhance",
         [this] {
             return Texts{{"mcardid", str(mira.give(2))}, {"scardids", str(mira.give(4), ",0,0,0,0")}};
         }},
        {"api/card/evolve",
         [this] {
             return Texts{{"cardid", str(mira.give(1, 5))}, {"evolvecardids", str(mira.give(283))}};
         }},
        {"api/card/sell",
         [this] {
             return Texts{{"cardids", str(mira.give(4))}};
         }},

        {"api/shop/buy", always({{"type", "life_bottle"}})},
        {"api/shop/draw", always({{"type", "summon_5_gems"}})},
        {"api/shop/sendTransaction",
         [purchase] {
             return Texts{{"receipt", toBase64(purchase()["receipt"].toText())}};
         }},
        {"api/shop/sendTransactionAndroid",
         [purchase] {
             const auto bought = purchase();
             return Texts{{"originalMessage", bought["originalMessage"].toText()},
                          {"signature", bought["signature"].toText()}};
         }},
        {"api/pay_tenlio/request", nothing},
        {"api/pay_tenlio/query", [this] { return paidAt("tenlio"); }},
        {"api/pay_qex/request", always({{"ticket", "5"}})},
        {"api/pay_qex/query", [this] { return paidAt("qex"); }},

        {"api/friend", nothing},
        {"api/friend/requestlist", nothing},
        {"api/friend/search",
         [this] {
             return Texts{{"friendid", str(tobin.id)}};
         }},
        {"api/friend/searchname", always({{"name", "tob"}})},
        {"api/friend/add",
         [this] {
             change("DELETE FROM friend WHERE player IN (?1, ?2) AND friend IN (?1, ?2)", mira.id, tobin.id);
             change("DELETE FROM request WHERE player = ?", mira.id);
             return Texts{{"friendid", str(tobin.id)}};
         }},
        {"api/friend/subtract",
         [this] {
             return Texts{{"friendid", str(tobin.id)}};
         }},
        {"api/chat",
         [this] {
             return mira.ask("api/friend/add", {{"friendid", partner}}), Texts{{"friendid", partner}};
         }},
        {"api/chat/say",
         [this] {
             mira.ask("api/friend/add", {{"friendid", partner}});
             return Texts{{"friendid", partner}, {"message", "hello"}};
         }},
        {"api/user/giftlist", nothing},
        {"api/user/giftopen",
         [this] {
             Transaction transaction(house.db);
             gifts::send(house.db, mira.id, Occasion::code, {.coin = 5});
             const int id = house.db.insertedId();
             transaction.commit();
             return Texts{{"giftid", str(id)}};
         }},
        {"api/user/myreferer", nothing},
        {"api/user/referer",
         [this] {
             mira.become([](Player& player) { player.referrer = 0, player.device = ""; });
             return Texts{{"refererid", str(tobin.id)}, {"macaddress", "telephone"}};
         }},
        {"api/user/redeemableandroid", nothing},
        {"api/user/redeemableios", nothing},
        {"api/promotioncode/redeemcode", always({{"promotioncode", "WELCOME"}})},
        {"api/website/news", nothing},

        {"api/duel/prizestatus", nothing},
        {"api/duel/random_start", always({{"friendid", partner}})},
        {"api/duel/roomcreate", always({{"friendid", partner}, {"usepassword", "true"}, {"password", "tide"}})},
        {"api/duel/joinroom",
         [this] {
             return Texts{{"duelid", tobinsRoom()}, {"password", ""}, {"friendid", partner}};
         }},
        {"api/duel/roomlist", nothing},
        {"api/duel/checkpassword",
         [this] {
             return Texts{{"duelid", tobinsRoom()}, {"password", ""}};
         }},
        {"api/duel/leave",
         [this] {
             duelUnderWay();
             return Texts{};
         }},
        {"api/duel/alive", nothing},
        {"api/duel/turn",
         [this] {
             const auto duel = duelUnderWay();
             change("UPDATE duel SET next = ? WHERE id = ?", mira.id, duel);
             AllDuelPackageData turn;
             turn.updatePlayerData.hp = turn.updateOpponentData.hp = 900;
             return Texts{{"duelid", duel}, {"action", "post"}, {"data", turn.toText()}, {"turn_status", "norm"}};
         }},
        {"api/duel/weeklyranking", always({{"type", "open"}})},
        {"api/duel/worldranking", nothing},

        {"api/user/changeenergy", always({{"energy", "-2"}})},
        {"api/user/addcoin", always({{"coin", "2000"}})},
        {"api/user/addgems", always({{"gems", "10"}})},
        {"api/user/addenergybottle", always({{"value", "2"}})},
        {"api/user/addlifebottle", always({{"value", "2"}})},
        {"api/user/addcard", always({{"cardids", "7,7,7"}, {"level", "2"}})},
        {"api/user/playerreset", nothing},
    };
}
