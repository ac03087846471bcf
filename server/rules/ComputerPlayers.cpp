#include "server/rules/ComputerPlayers.h"

#include "base/Random.h"
#include "model/GameMetaData.h"
#include "server/rules/Cards.h"
#include "server/rules/Duels.h"

#include <algorithm>
#include <array>

namespace {
constexpr std::array names{
    "Mira",   "Tobin",  "Sorrel", "Kaede", "Anong",    "Bram",    "Lio",     "Petra",  "Nawin", "Isolde",
    "Corvin", "Malee",  "Dagny",  "Orson", "Suri",     "Fenn",    "Ploy",    "Hadley", "Rune",  "Chalida",
    "Emrys",  "Thora",  "Boon",   "Wren",  "Lucan",    "Somsri",  "Ingrid",  "Jasper", "Kanya", "Osric",
    "Vesna",  "Arthit", "Brenna", "Cael",  "Duangjai", "Elspeth", "Garrick", "Hathai", "Ivo",   "Juniper",
};
constexpr std::array elements{Elements::FIRE, Elements::WATER, Elements::FOREST};

/// Creatures that cost a troop no more than this, dear ones first.
std::vector<const CardData*> affordableCreatures(int cost)
{
    std::vector<const CardData*> creatures;
    for (const CardData& card : GameMetaData::cardDataByID())
        if (card.activeSkill && card.cost() <= cost) creatures.push_back(&card);
    std::ranges::stable_sort(creatures, std::greater{}, [](const CardData* card) { return card->cost(); });
    return creatures;
}

void equip(Database& db, const Player& player)
{
    int left = player.maxCost();
    for (int slot = 0; slot < 5; ++slot) {
        const auto creatures = affordableCreatures(left / (5 - slot));
        if (creatures.empty()) return;
        const CardData& kind = *creatures[chance::below(std::min<int>(12, creatures.size()))];
        left -= kind.cost();
        const auto card = cards::give(db, player.id, kind.cardDataID, std::min(player.level, kind.maxLevel()));
        db.run("UPDATE card SET troop = ? WHERE id = ?", slot, card.id);
    }
}
}

void createComputerPlayers(Database& db)
{
    for (std::size_t i = 0; i < names.size(); ++i) {
        db.run("INSERT INTO player (created) VALUES (0)");
        auto player = Player::load(db, db.insertedId());
        player.name = names[i];
        player.element = elements[i % elements.size()];
        player.computer = true;
        player.level = static_cast<int>(2 + i * i / 12); // a third are beginners, some have played for years
        if (player.level >= duels::leastLevel) {
            player.wins = chance::below(player.level * 2);
            player.losses = chance::below(player.level * 2);
        }
        player.save(db);
        equip(db, player);
    }
}

void welcome(Database& db, int player)
{
    const auto beginners =
        db.rows<int>("SELECT id FROM player WHERE computer AND level <= 12 ORDER BY random() LIMIT 4");
    for (const auto& [other] : beginners) {
        if (other == std::get<0>(beginners.back())) {
            db.run("INSERT INTO request (player, friend) VALUES (?, ?)", other, player);
            return;
        }
        db.run("INSERT INTO friend (player, friend) VALUES (?1, ?2), (?2, ?1)", player, other);
    }
}
