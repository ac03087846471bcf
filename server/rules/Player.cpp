#include "server/rules/Player.h"

#include "base/Text.h"
#include "base/WallClock.h"
#include "model/GameCalculations.h"
#include "model/GameMetaData.h"
#include "model/WorldMapData.h"
#include "server/rules/Calendar.h"
#include "server/rules/Refusal.h"

#include <algorithm>
#include <tuple>

namespace {
template <class Field>
struct Column {
    std::string_view name;
    Field Player::*field;
};
template <class Field>
Column(std::string_view, Field Player::*) -> Column<Field>;

/// What the table of players holds, for reading and writing alike.
constexpr std::tuple columns{
    Column{"name", &Player::name},
    Column{"element", &Player::element},
    Column{"status", &Player::status},
    Column{"computer", &Player::computer},
    Column{"level", &Player::level},
    Column{"exp", &Player::exp},
    Column{"coin", &Player::coin},
    Column{"gems", &Player::gems},
    Column{"lifeBottle", &Player::lifeBottle},
    Column{"energyBottle", &Player::energyBottle},
    Column{"bagSlot", &Player::bagSlot},
    Column{"energyFullAt", &Player::energyFullAt},
    Column{"cleared", &Player::cleared},
    Column{"loginDay", &Player::loginDay},
    Column{"loginStreak", &Player::loginStreak},
    Column{"freeDrawDay", &Player::freeDrawDay},
    Column{"referrer", &Player::referrer},
    Column{"device", &Player::device},
    Column{"wins", &Player::wins},
    Column{"losses", &Player::losses},
    Column{"battles", &Player::battles},
    Column{"mostCombo", &Player::mostCombo},
    Column{"mostAttack", &Player::mostAttack},
    Column{"mostHeal", &Player::mostHeal},
    Column{"foughtUntil", &Player::foughtUntil},
    Column{"combosInTen", &Player::combosInTen},
};

void eachColumn(auto visit)
{
    std::apply([&](const auto&... column) { (visit(column), ...); }, columns);
}

/// Eight for every 32 ids, up to the last level of the campaign.
std::size_t flagDigits()
{
    const int lastLevel = std::prev(WorldMapData::LevelData.end())->questID;
    return (lastLevel + 31) / 32 * 8;
}

std::string selectPlayer()
{
    std::string names;
    eachColumn([&](const auto& column) { names += str(names.empty() ? "" : ", ", column.name); });
    return str("SELECT ", names, " FROM player WHERE id = ?");
}
}

Player Player::load(Database& db, int id)
{
    static const auto sql = selectPlayer();
    Database::Query query(db, sql, id);
    if (!query.next()) throw refusals::noSuchPlayer;
    Player player;
    player.id = id;
    int index = 0;
    eachColumn([&]<class Field>(const Column<Field>& column) { player.*column.field = query.column<Field>(index++); });
    // An account from before a new land has no room for its levels yet.
    player.cleared.resize(std::max(player.cleared.size(), flagDigits()), '0');
    return player;
}

void Player::save(Database& db) const
{
    // Only what is new: each column that is written may cost an index its pages, too.
    const auto stored = load(db, id);
    std::string changes;
    const auto eachChange = [&](auto visit) {
        eachColumn([&](const auto& column) {
            if (this->*column.field != stored.*column.field) visit(column);
        });
    };
    eachChange([&](const auto& column) { changes += str(changes.empty() ? "" : ", ", column.name, " = ?"); });
    if (changes.empty()) return;
    const auto sql = str("UPDATE player SET ", changes, " WHERE id = ?");
    Database::Query query(db, sql);
    int index = 0;
    eachChange([&](const auto& column) { query.bind(++index, this->*column.field); });
    query.bind(++index, id);
    query.next();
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

void Player::followTheClock()
{
    const auto now = wallClock::seconds();
    if (energyFullAt > now + std::int64_t{maxEnergy()} * GameMetaData::ENERGYSEC) energyFullAt = now;
    foughtUntil = std::min(foughtUntil, now);
    const int today = calendar::today();
    for (int* const day : {&loginDay, &freeDrawDay})
        if (*day > today) *day = today - 1;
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
