#include "server/rules/Shop.h"

#include "base/Crypto.h"
#include "base/Encoding.h"
#include "base/Random.h"
#include "base/Text.h"
#include "model/GameMetaData.h"
#include "server/rules/Calendar.h"
#include "server/rules/Refusal.h"

#include <algorithm>
#include <array>

namespace {
constexpr int largestBag = 300;
constexpr int slotsOfPurchase = 5;

struct Summon {
    std::string_view type;
    int gems;
    int cards;
    int leastStar, mostStar;
    int lastLeast, lastMost; ///< stars of the last card
};

constexpr std::array summons{
    Summon{"summon_low", 0, 1, 1, 4, 1, 4},
    Summon{"summon_5_gems", 5, 1, 3, 7, 3, 7},
    Summon{"summon_50_gems", 50, 11, 3, 7, 5, 9},
};

/// A creature with stars within these bounds; each star more is half as likely.
int drawCreature(int leastStar, int mostStar)
{
    int star = leastStar;
    while (star < mostStar && chance::below(2)) ++star;
    std::vector<int> kinds;
    for (const CardData& card : GameMetaData::cardDataByID())
        if (isCreature(card) && card.star == star) kinds.push_back(card.cardDataID);
    return kinds[chance::below(static_cast<int>(kinds.size()))];
}

struct Pack {
    std::string_view plain; ///< the product where the store knows no editions
    std::string_view price; ///< how the products of the editions end
    int gems;
    int gemsInCambodia;
};

constexpr std::array packs{
    Pack{"buy_1_gem", "0.99", 1, 2},     Pack{"buy_5_gem", "4.99", 5, 11},     Pack{"buy_10_gem", "9.99", 10, 23},
    Pack{"buy_20_gem", "19.99", 20, 48}, Pack{"buy_50_gem", "46.99", 50, 0},   Pack{"buy_50_gem", "46.990", 50, 0},
    Pack{"buy_50_gem", "49.99", 0, 125}, Pack{"buy_100_gem", "89.99", 100, 0}, Pack{"buy_100_gem", "99.99", 0, 260},
};

std::vector<std::string> statement(const Receipt& receipt)
{
    return {"purchase", receipt.product, receipt.transaction};
}
}

namespace shop {

void buy(Player& player, const std::string& type)
{
    if (type == "life_bottle")
        ++player.lifeBottle;
    else if (type == "energy_bottle")
        ++player.energyBottle;
    else if (type != "bag_slot")
        throw refusals::malformed;
    else if (player.bagSlot >= largestBag)
        throw refusals::bagLargest;
    else
        player.bagSlot += slotsOfPurchase;
    player.payGems(1);
}

std::vector<OwnedCard> draw(Database& db, Player& player, const std::string& type)
{
    const auto summon = std::ranges::find(summons, type, &Summon::type);
    if (summon == summons.end()) throw refusals::malformed;
    if (cards::count(db, player.id) >= player.bagSlot) throw refusals::bagFull;
    if (summon->gems == 0) {
        const int today = calendar::today();
        if (player.freeDrawDay >= today) throw refusals::drawnToday;
        player.freeDrawDay = today;
    }
    player.payGems(summon->gems);
    std::vector<OwnedCard> drawn;
    for (int i = 1; i < summon->cards; ++i)
        drawn.push_back(cards::give(db, player.id, drawCreature(summon->leastStar, summon->mostStar)));
    drawn.push_back(cards::give(db, player.id, drawCreature(summon->lastLeast, summon->lastMost)));
    return drawn;
}

int gemsIn(const std::string& product)
{
    const auto parts = split(product, '.');
    const std::string_view house = parts.front();
    const auto tail = std::string_view(product).substr(std::min(product.size(), product.find('.', house.size() + 1)));
    for (const auto& pack : packs) {
        if (product == pack.plain) return pack.gems;
        if (parts.size() != 4 || (parts[1] != "android" && parts[1] != "ios") || tail.substr(1) != pack.price) continue;
        if (house == "ardentide") return pack.gems;
        if (house == "ardentidekh") return pack.gemsInCambodia;
    }
    return 0;
}

Receipt sellPack(const Seal& seal, const std::string& product)
{
    if (gemsIn(product) == 0) throw refusals::badReceipt;
    Receipt receipt{product, toHex(secureRandom(12)), ""};
    receipt.signature = seal.of(statement(receipt));
    return receipt;
}

void credit(Database& db, const Seal& seal, Player& player, const Receipt& receipt)
{
    if (!seal.fits(statement(receipt), receipt.signature)) throw refusals::badReceipt;
    db.run("INSERT INTO purchase (id, player, product) VALUES (?, ?, ?) ON CONFLICT DO NOTHING", receipt.transaction,
           player.id, receipt.product);
    if (db.changes() > 0)
        player.gems += gemsIn(receipt.product);
    else if (db.value<int>("SELECT player FROM purchase WHERE id = ?", receipt.transaction) != player.id)
        throw refusals::badReceipt;
}

const std::vector<int>& partnerPacks()
{
    static const std::vector<int> packs{1, 5, 10, 20, 50, 100};
    return packs;
}

std::string openPayment(Database& db, int player, const std::string& partner, int gems)
{
    if (gems != 0 && !std::ranges::count(partnerPacks(), gems)) throw refusals::malformed;
    const auto id = toHex(secureRandom(16));
    db.run("DELETE FROM payment WHERE player = ? AND partner = ? AND NOT paid", player, partner);
    db.run("INSERT INTO payment (id, player, partner, gems) VALUES (?, ?, ?, ?)", id, player, partner, gems);
    return id;
}

Payment findPayment(Database& db, const std::string& id)
{
    const auto found =
        db.row<std::string, std::string, int, bool>("SELECT id, partner, gems, paid FROM payment WHERE id = ?", id);
    if (!found) throw refusals::noPayment;
    return record<Payment>(*found);
}

void pay(Database& db, const std::string& id, int gems)
{
    const auto payment = findPayment(db, id);
    if (payment.paid) return;
    const int chosen = payment.gems ? payment.gems : gems;
    if (!std::ranges::count(partnerPacks(), chosen)) throw refusals::malformed;
    db.run("UPDATE payment SET paid = 1, gems = ? WHERE id = ?", chosen, id);
}

int collectPayments(Database& db, Player& player, const std::string& partner)
{
    const int gems =
        db.value<int>("SELECT sum(gems) FROM payment WHERE player = ? AND partner = ? AND paid", player.id, partner);
    if (gems == 0) throw refusals::noPayment;
    db.run("DELETE FROM payment WHERE player = ? AND partner = ? AND paid", player.id, partner);
    player.gems += gems;
    return gems;
}
}
