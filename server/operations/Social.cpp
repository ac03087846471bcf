#include "server/operations/Operations.h"

#include "base/WallClock.h"
#include "server/News.h"
#include "server/rules/Duels.h"
#include "server/rules/Friends.h"
#include "server/rules/Gifts.h"
#include "server/rules/Refusal.h"

#include <ctime>

namespace {
/// A player's id that somebody has typed.
int typedId(const Request& request, std::string_view name)
{
    try {
        return request.number(name);
    }
    catch (const Refusal&) {
        throw refusals::noSuchPlayer;
    }
}

Element friendElement(Call& call, const Acquaintance& acquaintance)
{
    const auto& [player, card, isFriend] = acquaintance;
    return Element(
        "friend",
        {{"playerid", player.id},
         {"level", player.level},
         {"fragment", 1},
         {"element", player.element},
         {"worldrank", duels::worldRank(call.db, player)},
         {"fbuid", ""}},
        {
            Element("name", player.name),
            Element(
                "card",
                {{"id", card.id}, {"carddataid", card.dataId}, {"level", card.level}, {"skilllevel", card.skillLevel}}),
        });
}

Element list(Call& call, const std::vector<Acquaintance>& players)
{
    Element reply("reply");
    for (const auto& player : players) reply.add(friendElement(call, player));
    return reply;
}

/// 5 minutes ago
std::string age(std::int64_t seconds, bool thai)
{
    struct Unit {
        std::int64_t seconds;
        std::string_view en, th;
    };
    constexpr Unit units[] = {{24 * 60 * 60, "day", "วัน"}, {60 * 60, "hour", "ชั่วโมง"}, {60, "minute", "นาที"}};
    for (const auto& unit : units) {
        const auto count = seconds / unit.seconds;
        if (count == 0) continue;
        if (thai) return str(count, ' ', unit.th, "ที่แล้ว");
        return str(count, ' ', unit.en, count > 1 ? "s ago" : " ago");
    }
    return thai ? "เมื่อสักครู่" : "just now";
}

std::string timeText(std::int64_t seconds)
{
    const std::time_t time = seconds;
    std::tm local{};
    localtime_r(&time, &local);
    char text[32];
    std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &local);
    return text;
}

std::string giftName(Occasion occasion, bool thai)
{
    switch (occasion) {
    case Occasion::dailyLogin: return thai ? "รางวัลเข้าเกมรายวัน" : "Daily login reward";
    case Occasion::referral: return thai ? "ของขวัญต้อนรับ" : "A welcome from your friend";
    case Occasion::invitation: return thai ? "รางวัลชวนเพื่อน" : "Invitation reward";
    case Occasion::duelPrize: return thai ? "รางวัลดวลประจำสัปดาห์" : "Weekly duel prize";
    case Occasion::code: return thai ? "รางวัลจากโค้ด" : "Gift for your code";
    }
    return "";
}

std::string_view giftIcon(const Gift& gift)
{
    if (gift.lifeBottle) return "life_bottle";
    if (gift.energyBottle) return "energy";
    if (!gift.card) return "item_bag";
    const int star = OwnedCard{.dataId = gift.card}.data().star;
    return star >= 6 ? "rare_card" : star >= 4 ? "medium_card" : "normal_card";
}
}

Element friendList(Call& call)
{
    return list(call, friends::of(call.db, call.player.id));
}

Element friendRequests(Call& call)
{
    return list(call, friends::requests(call.db, call.player.id));
}

Element searchPlayer(Call& call)
{
    return list(call, {friends::findNew(call.db, call.player.id, typedId(call.request, "friendid"))});
}

Element searchName(Call& call)
{
    return list(call, friends::search(call.db, call.player.id, call.request.text("name")));
}

Element addFriend(Call& call)
{
    friends::add(call.db, call.player.id, call.request.number("friendid"));
    return Element("reply");
}

Element removeFriend(Call& call)
{
    friends::remove(call.db, call.player.id, call.request.number("friendid"));
    return Element("reply");
}

Value chat(Call& call)
{
    Value::List lines;
    for (const auto& line : friends::chat(call.db, call.player.id, call.request.number("friendid")))
        lines.push_back(Value::Map{
            {"chat_id", line.id},
            {"chat_time", timeText(line.time)},
            {"chat_message", line.message},
            {"name", line.name},
            {"player_id", line.sender},
            {"timediff", age(wallClock::seconds() - line.time, call.thai())},
        });
    return lines;
}

Value chatSay(Call& call)
{
    constexpr std::size_t longestMessage = 4096; // it is cut to what a line holds
    friends::say(call.db, call.player, call.request.number("friendid"), call.request.text("message", longestMessage));
    return Value::Map{};
}

Element giftList(Call& call)
{
    Element gifts("gifts");
    for (const auto& [id, occasion, gift] : gifts::waiting(call.db, call.player.id))
        gifts.add(Element("gift", giftName(occasion, call.thai()))
                      .attribute("giftid", id)
                      .attribute("icon", giftIcon(gift))
                      .attribute("cardid", gift.card)
                      .attribute("coin", gift.coin)
                      .attribute("lifebottle", gift.lifeBottle)
                      .attribute("energybottle", gift.energyBottle)
                      .attribute("gems", gift.gems));
    return Element("reply", {}, {std::move(gifts)});
}

Element openGift(Call& call)
{
    const auto card = gifts::open(call.db, call.player, call.request.number("giftid"));
    // With a card the game counts the gift down by itself.
    if (card) return Element("reply", {}, {Element("reward", {}, {userCard(*card)})});
    auto update = updatePlayer(call.player);
    update.add(Element("gifts", gifts::count(call.db, call.player.id)));
    return Element("reply", {}, {Element("reward", {}, {std::move(update)})});
}

Element myReferer(Call& call)
{
    return Element("reply", {}, {Element("refer", gifts::referrals(call.db, call.player.id))});
}

Element referer(Call& call)
{
    gifts::nameReferrer(call.db, call.player, typedId(call.request, "refererid"),
                        call.request.text("macaddress", 1024));
    return Element("reply", {}, {Element("gifts", gifts::count(call.db, call.player.id))});
}

Value redeemable(Call&)
{
    return Value::Map{{"redeem", true}};
}

Value redeemCode(Call& call)
{
    gifts::redeem(call.db, call.player, call.request.text("promotioncode"));
    return Value::Map{{"comment", call.thai() ? "ของขวัญรออยู่ในกล่องของคุณแล้ว" : "Your gift is waiting in the gift box."}};
}

Element news(Call& call)
{
    Element news("news");
    for (const auto& item : currentNews(call.thai()))
        news.add(Element("promotion", {},
                         {
                             Element("name", item.name),
                             Element("date", item.date),
                             Element("details", item.summary),
                             Element("info", item.text),
                             Element("cardinfo", join(item.cards, ',')),
                             Element("image", str("http://", call.request.host, "/", item.picture)),
                             Element("section", item.section),
                         }));
    return Element("reply", {}, {std::move(news)});
}
