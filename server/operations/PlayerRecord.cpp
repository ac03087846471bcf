#include "server/operations/Operations.h"

#include "base/WallClock.h"
#include "model/LevelFlags.h"
#include "server/rules/Accounts.h"
#include "server/rules/Characters.h"
#include "server/rules/Duels.h"
#include "server/rules/Friends.h"
#include "server/rules/Gifts.h"

#include <ctime>

namespace {
/// 2014-5-3 14:07:09
std::string dateAndTime()
{
    const std::time_t now = wallClock::seconds();
    std::tm local{};
    localtime_r(&now, &local);
    char clock[16];
    std::strftime(clock, sizeof clock, "%H:%M:%S", &local);
    return str(local.tm_year + 1900, '-', local.tm_mon + 1, '-', local.tm_mday, ' ', clock);
}

Element section(std::string_view name, const std::vector<std::pair<std::string, std::string>>& items)
{
    Element section("section", {{"name", name}});
    for (const auto& [item, value] : items) section.add(Element("item", {{"name", item}, {"value", value}}));
    return section;
}
}

Element begining(Call& call)
{
    characters::begin(call.db, call.player, call.request.text("name"), call.request.text("element"));
    return Element("reply");
}

Element playerInfo(Call& call)
{
    auto& player = call.player;
    if (!call.request.flag("goeson")) duels::leave(call.db, player); // the game has been started anew
    const bool rewarded = gifts::visit(call.db, player);
    return Element("reply", {},
                   {
                       Element("name", player.name),
                       Element("id", player.id),
                       Element("fbuid", accounts::networkId(call.db, player.id)),
                       Element("element", player.element),
                       Element("level", player.level),
                       Element("exp", player.exp),
                       Element("bag_slot", player.bagSlot),
                       Element("maxcost", player.maxCost()),
                       Element("gem", player.gems),
                       Element("coin", player.coin),
                       Element("energy", player.energy()),
                       Element("maxenergy", player.maxEnergy()),
                       Element("energytime", player.energyTime()),
                       Element("energybottle", player.energyBottle),
                       Element("lifebottle", player.lifeBottle),
                       Element("status", player.status),
                       Element("worldranking", duels::worldRank(call.db, player)),
                       Element("time", dateAndTime()),
                       Element("hasreferer", player.referrer != 0 ? 1 : 0),
                       Element("questflag", player.cleared),
                       Element("dailylogin", {{"gift", rewarded ? 1 : 0}, {"day", player.loginStreak}}),
                       Element("gifts", gifts::count(call.db, player.id)),
                       Element("friendrequest", friends::requestCount(call.db, player.id)),
                   });
}

Element playerCards(Call& call)
{
    Element reply("reply");
    for (const auto& card : cards::of(call.db, call.player.id)) {
        Element element("player_card", {{"id", card.id}},
                        {
                            Element("card_id", card.dataId),
                            Element("level", card.level),
                            Element("exp", card.exp),
                            Element("skill_level", card.skillLevel),
                        });
        if (card.troop >= 0) element.attribute("troop", card.troop);
        reply.add(std::move(element));
    }
    return reply;
}

Element playerStat(Call& call)
{
    const auto& player = call.player;
    const bool thai = call.thai();
    const auto text = [](const auto& value) { return str(value); };
    // The rankings read the wins and losses of the second section's first item.
    return Element(
        "reply", {},
        {
            section(thai ? "เควสต์" : "Quests", {{thai ? "ชนะการต่อสู้" : "Battles won", text(player.battles)},
                                                {thai ? "คอมโบสูงสุด" : "Longest combo", text(player.mostCombo)},
                                                {thai ? "โจมตีสูงสุด" : "Strongest attack", text(player.mostAttack)},
                                                {thai ? "ฟื้นฟูสูงสุด" : "Largest heal", text(player.mostHeal)}}),
            section(thai ? "ดวล" : "Duels", {{thai ? "ชนะ/แพ้" : "Won/Lost", str(player.wins, '/', player.losses)}}),
            section(thai ? "การ์ด" : "Cards",
                    {{thai ? "การ์ดที่เคยมี" : "Kinds ever owned", text(cards::archive(call.db, player.id).size())}}),
            section(thai ? "เพื่อน" : "Friends", {{thai ? "เพื่อน" : "Friends", text(friends::count(call.db, player.id))}}),
        });
}

Value syncEnergy(Call& call)
{
    return Value::Map{{"energy", call.player.energy()}, {"energytime", call.player.energyTime()}};
}

Value notification(Call& call)
{
    std::string unread;
    for (const auto& [friendId, lines] : friends::unread(call.db, call.player.id))
        unread += str(unread.empty() ? "" : ",", friendId, ':', lines);
    Value data = Value::Map{
        {"gift", gifts::count(call.db, call.player.id)},
        {"duel", duels::challengers(call.db, call.player)},
        {"friend_request", friends::requestCount(call.db, call.player.id)},
        {"friend_room", duels::roomsOfFriends(call.db, call.player)},
    };
    if (!unread.empty()) data.set("chat", unread);
    return data;
}

Element updatePlayer(const Player& player)
{
    return Element("update_player", {},
                   {
                       Element("level", player.level),
                       Element("exp", player.exp),
                       Element("bag_slot", player.bagSlot),
                       Element("coin", player.coin),
                       Element("gem", player.gems),
                       Element("life_bottle", player.lifeBottle),
                       Element("energy_bottle", player.energyBottle),
                       Element("maxcost", player.maxCost()),
                       Element("energy", player.energy()),
                       Element("maxenergy", player.maxEnergy()),
                       Element("energytimestamp", player.energyTime()),
                   });
}
