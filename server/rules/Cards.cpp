#include "server/rules/Cards.h"

#include "base/Random.h"
#include "base/Text.h"
#include "model/CardGrowth.h"
#include "model/GameCalculations.h"
#include "model/GameMetaData.h"
#include "server/rules/Refusal.h"

#include <algorithm>
#include <map>

namespace {
constexpr std::string_view columns = "id, data, level, exp, skillLevel, troop";

OwnedCard read(const std::tuple<int, int, int, int, int, int>& row)
{
    return record<OwnedCard>(row);
}

/// Finds cards of a player. Throws a Refusal unless each is there and is named once.
std::vector<OwnedCard> find(Database& db, int player, const std::vector<int>& ids)
{
    static const std::string sql = str("SELECT ", columns, " FROM card WHERE id = ? AND player = ?");
    std::vector<OwnedCard> found;
    for (const int id : ids) {
        const auto row = db.row<int, int, int, int, int, int>(sql, id, player);
        if (!row || std::ranges::count(ids, id) > 1) throw refusals::noSuchCard;
        found.push_back(read(*row));
    }
    return found;
}

/// Finds cards that are about to go. The troop's cards stay.
std::vector<OwnedCard> findSpare(Database& db, int player, const std::vector<int>& ids)
{
    auto found = find(db, player, ids);
    if (std::ranges::any_of(found, [](const OwnedCard& card) { return card.troop >= 0; })) throw refusals::cardInTroop;
    return found;
}

void remove(Database& db, const std::vector<OwnedCard>& cards)
{
    for (const auto& card : cards) db.run("DELETE FROM card WHERE id = ?", card.id);
}

void save(Database& db, const OwnedCard& card)
{
    db.run("UPDATE card SET data = ?, level = ?, exp = ?, skillLevel = ? WHERE id = ?", card.dataId, card.level,
           card.exp, card.skillLevel, card.id);
}

void remember(Database& db, int player, int dataId)
{
    db.run("INSERT INTO archive (player, data) VALUES (?, ?) ON CONFLICT DO NOTHING", player, dataId);
}

int troopCost(const std::vector<OwnedCard>& cards)
{
    int cost = 0;
    for (const auto& card : cards) cost += card.data().cost();
    return cost;
}
}

bool isCreature(const CardData& card)
{
    return card.cardDataID < 213 || card.cardDataID > 315;
}

const CardData& OwnedCard::data() const
{
    return *GameMetaData::getCardDataByID(dataId);
}

namespace cards {

std::vector<OwnedCard> of(Database& db, int player)
{
    static const std::string sql = str("SELECT ", columns, " FROM card WHERE player = ? ORDER BY id");
    std::vector<OwnedCard> cards;
    for (const auto& row : db.rows<int, int, int, int, int, int>(sql, player)) cards.push_back(read(row));
    return cards;
}

int count(Database& db, int player)
{
    return db.value<int>("SELECT count(*) FROM card WHERE player = ?", player);
}

OwnedCard leader(Database& db, int player)
{
    // The second bound leads to the index of the troops; otherwise it would go through all cards of the player.
    static const std::string sql = str("SELECT ", columns, " FROM card WHERE player = ? AND troop = 0 AND troop >= 0");
    const auto row = db.row<int, int, int, int, int, int>(sql, player);
    return row ? read(*row) : OwnedCard{};
}

std::vector<int> archive(Database& db, int player)
{
    std::vector<int> ids;
    for (const auto& [id] : db.rows<int>("SELECT data FROM archive WHERE player = ? ORDER BY data", player))
        ids.push_back(id);
    return ids;
}

OwnedCard give(Database& db, int player, int dataId, int level)
{
    db.run("INSERT INTO card (player, data, level) VALUES (?, ?, ?)", player, dataId, level);
    const OwnedCard card{.id = db.insertedId(), .dataId = dataId, .level = level};
    remember(db, player, dataId);
    return card;
}

void lineUp(Database& db, const Player& player, const std::vector<int>& ids)
{
    if (ids.size() != 5) throw refusals::malformed;
    if (ids.front() == 0) throw refusals::noLeader;
    std::vector<int> filled;
    std::ranges::remove_copy(ids, std::back_inserter(filled), 0);
    const auto troop = find(db, player.id, filled);

    // An evolution may have made the troop too dear; then it may at least lose cards.
    const bool onlyLeaves = std::ranges::all_of(troop, [](const OwnedCard& card) { return card.troop >= 0; });
    if (troopCost(troop) > player.maxCost() && !onlyLeaves) throw refusals::troopTooDear;

    db.run("UPDATE card SET troop = -1 WHERE player = ? AND troop >= 0", player.id);
    for (int slot = 0; slot < 5; ++slot)
        if (ids[slot]) db.run("UPDATE card SET troop = ? WHERE id = ?", slot, ids[slot]);
}

Enhancement enhance(Database& db, Player& player, int id, const std::vector<int>& materials)
{
    constexpr int bonusOneIn = 10;
    std::vector<int> filled;
    std::ranges::remove_copy(materials, std::back_inserter(filled), 0);
    if (filled.empty() || filled.size() > CardGrowth::mostMaterials || std::ranges::count(filled, id))
        throw refusals::wrongMaterials;
    Enhancement result{find(db, player.id, {id}).front()};
    auto& card = result.card;
    const auto eaten = findSpare(db, player.id, filled);
    player.payCoins(GameCalculations::getEnchantCostByCardLevel(card.level) * static_cast<int>(eaten.size()));

    int exp = 0;
    int skillLevels = 0;
    for (const auto& material : eaten) {
        exp += material.data().enchantEXP(material.level);
        skillLevels += CardGrowth::sureSkillLevels(card.data(), material.data());
    }
    result.bonus = skillLevels > 0 && chance::below(bonusOneIn) == 0;
    const auto grown = CardGrowth::grow(card.data(), {card.level, card.exp}, result.bonus ? exp + exp / 2 : exp);
    card.level = grown.level;
    card.exp = grown.exp;
    result.skillLevels = std::min(skillLevels, CardGrowth::highestSkillLevel - card.skillLevel);
    card.skillLevel += result.skillLevels;

    remove(db, eaten);
    save(db, card);
    return result;
}

OwnedCard evolve(Database& db, Player& player, int id, const std::vector<int>& materials)
{
    auto card = find(db, player.id, {id}).front();
    const CardData& kind = card.data();
    if (!kind.evolveAble || card.level < kind.maxLevel()) throw refusals::cannotEvolve;
    if (std::ranges::count(materials, id)) throw refusals::wrongMaterials;
    const auto used = findSpare(db, player.id, materials);

    std::map<int, int> given, needed;
    for (const auto& material : used) ++given[material.dataId];
    for (const auto& [cardid, quantity] : kind.evolveRequirements) needed[cardid] += quantity;
    if (given != needed) throw refusals::wrongMaterials;
    player.payCoins(GameCalculations::getEvolveCardCostByStarLevel(kind.star));

    remove(db, used);
    card.dataId = kind.evolveResultCardID;
    card.level = card.skillLevel = 1;
    card.exp = 0;
    save(db, card);
    remember(db, player.id, card.dataId);
    return card;
}

void sell(Database& db, Player& player, const std::vector<int>& ids)
{
    const auto sold = findSpare(db, player.id, ids);
    for (const auto& card : sold) Player::earn(player.coin, card.data().sellPrice(card.level));
    remove(db, sold);
}
}
