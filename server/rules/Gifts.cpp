#include "server/rules/Gifts.h"

#include "server/rules/Calendar.h"
#include "server/rules/Refusal.h"

#include <algorithm>
#include <functional>
#include <map>

namespace {
const std::map<std::string, Gift, std::less<>> codes{
    {"WELCOME", {.gems = 5}},
    {"TIDE2014", {.coin = 10000}},
    {"GUARDIAN", {.card = 27}},
};

constexpr Gift referralGift{.gems = 5};

/// Only a push token tells a device, since it is a secret of it. Where there is none, the game sends the player's id,
/// and anybody could send that to keep its owner from naming a referrer.
bool isPushToken(const std::string& device)
{
    return !std::ranges::all_of(device, [](unsigned char c) { return std::isdigit(c); });
}
}

namespace gifts {

void send(Database& db, int player, Occasion occasion, const Gift& gift)
{
    db.run("INSERT INTO gift (player, occasion, card, coin, gems, lifeBottle, energyBottle, exp) "
           "VALUES (?, ?, ?, ?, ?, ?, ?, ?)",
           player, static_cast<int>(occasion), gift.card, gift.coin, gift.gems, gift.lifeBottle, gift.energyBottle,
           gift.exp);
}

std::vector<WaitingGift> waiting(Database& db, int player)
{
    std::vector<WaitingGift> gifts;
    const auto rows =
        db.rows<int, int, int, int, int, int, int, int>("SELECT id, occasion, card, coin, gems, lifeBottle, "
                                                        "energyBottle, exp FROM gift WHERE player = ? ORDER BY id DESC",
                                                        player);
    for (const auto& [id, occasion, card, coin, gems, lifeBottle, energyBottle, exp] : rows)
        gifts.push_back({id, static_cast<Occasion>(occasion), {card, coin, gems, lifeBottle, energyBottle, exp}});
    return gifts;
}

int count(Database& db, int player)
{
    return db.value<int>("SELECT count(*) FROM gift WHERE player = ?", player);
}

std::optional<OwnedCard> open(Database& db, Player& player, int id)
{
    const auto all = waiting(db, player.id);
    const auto found = std::ranges::find(all, id, &WaitingGift::id);
    if (found == all.end()) throw refusals::noSuchGift;
    const auto& gift = found->gift;
    db.run("DELETE FROM gift WHERE id = ?", id);
    Player::earn(player.coin, gift.coin);
    Player::earn(player.gems, gift.gems);
    Player::earn(player.lifeBottle, gift.lifeBottle);
    Player::earn(player.energyBottle, gift.energyBottle);
    player.gainExp(gift.exp);
    if (gift.card == 0) return {};
    return cards::give(db, player.id, gift.card);
}

bool visit(Database& db, Player& player)
{
    const int today = calendar::today();
    if (player.loginDay >= today) return false;
    player.loginDay = today;
    player.loginStreak = player.loginStreak % static_cast<int>(rewards::daily().size()) + 1;
    send(db, player.id, Occasion::dailyLogin, rewards::daily()[player.loginStreak - 1]);
    return true;
}

void nameReferrer(Database& db, Player& player, int referrer, const std::string& device)
{
    if (player.referrer != 0) throw refusals::hasReferrer;
    if (referrer == player.id) throw refusals::yourself;
    if (Player::load(db, referrer).computer) throw refusals::noSuchPlayer;
    if (isPushToken(device)) {
        if (db.value<int>("SELECT EXISTS (SELECT 1 FROM player WHERE device = ?)", device)) throw refusals::hasReferrer;
        player.device = device;
    }
    player.referrer = referrer;
    send(db, player.id, Occasion::referral, referralGift);
    const int friends = referrals(db, referrer) + 1; // this player's record is not saved yet
    if (friends <= rewards::mostInvitations) send(db, referrer, Occasion::invitation, rewards::ofInvitation(friends));
}

int referrals(Database& db, int player)
{
    return db.value<int>("SELECT count(*) FROM player WHERE referrer = ?", player);
}

Gift redeem(Database& db, const Player& player, std::string code)
{
    std::ranges::transform(code, code.begin(), [](unsigned char c) { return std::toupper(c); });
    const auto found = codes.find(code);
    if (found == codes.end()) throw refusals::wrongCode;
    db.run("INSERT INTO code (player, code) VALUES (?, ?) ON CONFLICT DO NOTHING", player.id, code);
    if (db.changes() == 0) throw refusals::usedCode;
    send(db, player.id, Occasion::code, found->second);
    return found->second;
}
}
