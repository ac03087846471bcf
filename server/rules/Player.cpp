#include "server/rules/Player.h"

#include "base/WallClock.h"
#include "model/GameCalculations.h"
#include "model/GameMetaData.h"
#include "server/rules/Refusal.h"

#include <algorithm>

namespace {
constexpr std::string_view selectPlayer = "SELECT id, name, element, status, computer, level, exp, coin, gems, "
                                          "lifeBottle, energyBottle, bagSlot, energyFullAt, "
                                          "cleared, loginDay, loginStreak, freeDrawDay, referrer, device, wins, "
                                          "losses, battles, mostCombo, mostAttack, mostHeal "
                                          "FROM player WHERE id = ?";
constexpr std::string_view updatePlayer =
    "UPDATE player SET name = ?2, element = ?3, status = ?4, computer = ?5, level = ?6, exp = ?7, coin = ?8, gems = "
    "?9, "
    "lifeBottle = ?10, energyBottle = ?11, bagSlot = ?12, energyFullAt = ?13, cleared = ?14, loginDay = ?15, "
    "loginStreak = ?16, freeDrawDay = ?17, referrer = ?18, device = ?19, wins = ?20, losses = ?21, battles = ?22, "
    "mostCombo = ?23, mostAttack = ?24, mostHeal = ?25 WHERE id = ?1";
}

/// In the order of the two statements above.
template <class Record>
auto Player::columns(Record& p)
{
    return std::tie(p.id, p.name, p.element, p.status, p.computer, p.level, p.exp, p.coin, p.gems, p.lifeBottle,
                    p.energyBottle, p.bagSlot, p.energyFullAt, p.cleared, p.loginDay, p.loginStreak, p.freeDrawDay,
                    p.referrer, p.device, p.wins, p.losses, p.battles, p.mostCombo, p.mostAttack, p.mostHeal);
}

Player Player::load(Database& db, int id)
{
    Player player;
    Database::Query query(db, selectPlayer, id);
    if (!query.next()) throw refusals::noSuchPlayer;
    int index = 0;
    const auto read = [&](auto& field) { field = query.column<std::decay_t<decltype(field)>>(index++); };
    std::apply([&](auto&... fields) { (read(fields), ...); }, columns(player));
    return player;
}

void Player::save(Database& db) const
{
    Player capped = *this;
    for (int* const amount : {&capped.coin, &capped.gems, &capped.lifeBottle, &capped.energyBottle})
        *amount = std::clamp(*amount, 0, mostOwned);
    std::apply([&](const auto&... fields) { db.run(updatePlayer, fields...); }, columns(capped));
}

int Player::maxEnergy() const
{
    return GameCalculations::getPlayerEnergyByLevel(level);
}

int Player::maxCost() const
{
    return GameCalculations::getPlayerCostByLevel(level);
}

int Player::energy() const
{
    const auto missing = (energyFullAt - wallClock::seconds() + GameMetaData::ENERGYSEC - 1) / GameMetaData::ENERGYSEC;
    return static_cast<int>(std::clamp<std::int64_t>(maxEnergy() - missing, 0, maxEnergy()));
}

int Player::energyTime() const
{
    const auto left = energyFullAt - wallClock::seconds();
    return left <= 0 ? 0 : static_cast<int>((left - 1) % GameMetaData::ENERGYSEC + 1);
}

void Player::changeEnergy(int points)
{
    const auto now = wallClock::seconds();
    const auto empty = now + std::int64_t{maxEnergy()} * GameMetaData::ENERGYSEC;
    const auto change = std::int64_t{points} * GameMetaData::ENERGYSEC;
    energyFullAt = std::clamp(std::max(energyFullAt, now) - change, now, empty);
}

void Player::payEnergy(int points)
{
    if (energy() < points) throw refusals::notEnoughEnergy;
    changeEnergy(-points);
}

void Player::payGems(int price)
{
    if (gems < price) throw refusals::notEnoughGems;
    gems -= price;
}

void Player::payCoins(int price)
{
    if (coin < price) throw refusals::notEnoughCoins;
    coin -= price;
}

void Player::gainExp(int amount)
{
    exp += amount;
    for (int need; exp >= (need = GameCalculations::getPlayerEXPRequiredForNextLevel(level));) {
        exp -= need;
        ++level;
        energyFullAt = wallClock::seconds();
    }
}
