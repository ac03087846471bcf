#include "server/rules/Characters.h"

#include "base/Text.h"
#include "base/WallClock.h"
#include "server/rules/Cards.h"
#include "server/rules/ComputerPlayers.h"
#include "server/rules/Refusal.h"

#include <algorithm>
#include <array>

namespace {
/// A leader of the player's own element, who shows what a skill is, and one little creature of each other element.
std::array<int, 5> starterTroop(std::string_view element)
{
    if (element == Elements::FIRE) return {13, 3, 5, 7, 9};
    if (element == Elements::WATER) return {15, 1, 5, 7, 9};
    return {17, 1, 3, 7, 9};
}

void equip(Database& db, Player& player)
{
    player.coin = 2000;
    player.gems = 5;
    player.lifeBottle = player.energyBottle = 1;
    player.energyFullAt = wallClock::seconds();
    int slot = 0;
    for (const int kind : starterTroop(player.element)) {
        const auto card = cards::give(db, player.id, kind);
        db.run("UPDATE card SET troop = ? WHERE id = ?", slot++, card.id);
    }
}
}

namespace characters {

void begin(Database& db, Player& player, const std::string& name, const std::string& element)
{
    if (!player.name.empty()) throw refusals::hasCharacter;
    const bool isName = std::ranges::all_of(name, [](char c) { return holds("a-zA-Z0-9_", c); });
    if (!isName || name.size() < 3 || name.size() > 12) throw refusals::badName;
    if (element != Elements::FIRE && element != Elements::WATER && element != Elements::FOREST)
        throw refusals::malformed;
    player.name = name;
    player.element = element;
    equip(db, player);
    welcome(db, player.id);
}

void reset(Database& db, Player& player)
{
    db.run("DELETE FROM card WHERE player = ?", player.id);
    db.run("DELETE FROM archive WHERE player = ?", player.id);
    db.run("DELETE FROM gift WHERE player = ?", player.id);
    db.run("DELETE FROM battle WHERE player = ?", player.id);
    Player fresh;
    fresh.id = player.id;
    fresh.name = player.name;
    fresh.element = player.element;
    fresh.status = player.status;
    fresh.loginDay = player.loginDay;
    fresh.loginStreak = player.loginStreak;
    fresh.freeDrawDay = player.freeDrawDay;
    fresh.referrer = player.referrer;
    fresh.device = player.device;
    player = fresh;
    equip(db, player);
}
}
