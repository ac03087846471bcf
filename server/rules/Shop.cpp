#include "server/rules/Shop.h"

#include "base/Crypto.h"
#include "base/Encoding.h"
#include "base/Random.h"
#include "model/GameMetaData.h"
#include "server/rules/Calendar.h"
#include "server/rules/Refusal.h"

#include <algorithm>
#include <map>

namespace {
/// How many stars a card gets that is drawn by these chances.
int drawStar(const std::vector<goods::Chance>& chances)
{
    int rest = chance::below(100);
    for (const auto& [star, percent] : chances)
        if ((rest -= percent) < 0) return star;
    return chances.back().star;
}

/// The creatures with so many stars.
const std::vector<int>& creatures(int star)
{
    static const auto byStar = [] {
        std::map<int, std::vector<int>> byStar;
        for (const CardData& card : GameMetaData::cardDataByID())
            if (isCreature(card)) byStar[card.star].push_back(card.cardDataID);
        return byStar;
    }();
    return byStar.at(star);
}

bool isPartnerPack(int gems)
{
    return std::ranges::count(goods::partnerPacks(), gems) > 0;
}

std::vector<std::string> statement(const Receipt& receipt)
{
    return {"purchase", receipt.product, receipt.transaction};
}
}

namespace shop {

void buy(Player& player, const std::string& type)
{
    const goods::Ware* const ware = goods::ware(type);
    if (!ware) throw refusals::malformed;
    const bool isBag = type == "bag_slot";
    if (isBag && player.bagSlot >= goods::largestBag) throw refusals::bagLargest;
    Player::earn(isBag                   ? player.bagSlot
                 : type == "life_bottle" ? player.lifeBottle
                                         : player.energyBottle,
                 ware->amount);
    player.payGems(ware->gems);
}

std::vector<int> drawKinds(const goods::Summon& summon)
{
    std::vector<int> kinds;
    for (const auto& [cards, chances] : summon.draws)
        for (int card = 0; card < cards; ++card) {
            const auto& choice = creatures(drawStar(chances));
            kinds.push_back(choice[chance::below(static_cast<int>(choice.size()))]);
        }
    return kinds;
}

std::vector<OwnedCard> draw(Database& db, Player& player, const std::string& type)
{
    const auto& summons = goods::summons();
    const auto summon = std::ranges::find(summons, type, &goods::Summon::type);
    if (summon == summons.end()) throw refusals::malformed;
    if (cards::count(db, player.id) >= player.bagSlot) throw refusals::bagFull;
    if (summon->gems == 0) {
        const int today = calendar::today();
        if (player.freeDrawDay >= today) throw refusals::drawnToday;
        player.freeDrawDay = today;
    }
    player.payGems(summon->gems);
    std::vector<OwnedCard> drawn;
    for (const int kind : drawKinds(*summon)) drawn.push_back(cards::give(db, player.id, kind));
    return drawn;
}

Receipt sellPack(const Seal& seal, const std::string& product)
{
    if (goods::gemsIn(product) == 0) throw refusals::badReceipt;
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
        Player::earn(player.gems, goods::gemsIn(receipt.product));
    else if (db.value<int>("SELECT player FROM purchase WHERE id = ?", receipt.transaction) != player.id)
        throw refusals::badReceipt;
}

std::string openPayment(Database& db, int player, const std::string& partner, int gems)
{
    if (gems != 0 && !isPartnerPack(gems)) throw refusals::malformed;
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
    if (!isPartnerPack(chosen)) throw refusals::malformed;
    db.run("UPDATE payment SET paid = 1, gems = ? WHERE id = ?", chosen, id);
}

int collectPayments(Database& db, Player& player, const std::string& partner)
{
    const int gems =
        db.value<int>("SELECT sum(gems) FROM payment WHERE player = ? AND partner = ? AND paid", player.id, partner);
    if (gems == 0) throw refusals::noPayment;
    db.run("DELETE FROM payment WHERE player = ? AND partner = ? AND paid", player.id, partner);
    Player::earn(player.gems, gems);
    return gems;
}
}
