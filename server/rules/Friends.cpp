#include "server/rules/Friends.h"

#include "base/Random.h"
#include "base/Text.h"
#include "base/WallClock.h"
#include "server/rules/Refusal.h"
#include "server/rules/SmallTalk.h"

#include <algorithm>

namespace {
constexpr int mostFound = 50;
constexpr std::size_t mostCompanions = 10;
constexpr std::size_t leastStrangers = 5; // friends rest after a battle, and somebody has to come along
constexpr int keptLines = 50;
constexpr std::size_t longestLine = 40;

template <class... Values>
std::vector<Acquaintance> list(Database& db, std::string_view sql, const Values&... values)
{
    std::vector<Acquaintance> players;
    for (const auto& [id] : db.rows<int>(sql, values...)) players.push_back(friends::find(db, id));
    return players;
}

/// Players of a similar level whom this one doesn't know.
std::vector<Acquaintance> strangers(Database& db, const Player& player, std::size_t count)
{
    std::vector<Acquaintance> strangers;
    const auto meet = [&](int id) {
        const bool isKnown = id == 0 || id == player.id || friends::are(db, player.id, id) ||
                             std::ranges::count(strangers, id, [](const auto& met) { return met.player.id; });
        if (isKnown || strangers.size() == count) return;
        if (auto stranger = friends::find(db, id); stranger.card.dataId != 0) strangers.push_back(std::move(stranger));
    };

    // Ids follow each other closely, so whoever comes after any number is as good as a draw from a list, which would take
    // longer with every player. Some who came together are found faster than the same number from everywhere.
    constexpr int atOnce = 4;
    const int first = db.value<int>("SELECT min(id) FROM player"), last = db.value<int>("SELECT max(id) FROM player");
    const int lowest = std::max(1, player.level - 10), highest = player.level + 20;
    for (std::size_t i = 0; i < 2 * count && strangers.size() < count; ++i)
        for (const auto& [id] : db.rows<int>(
                 "SELECT id FROM player WHERE name <> '' AND level = ? AND id >= ? ORDER BY id LIMIT ?",
                 lowest + chance::below(highest - lowest + 1), first + chance::below(last - first + 1), atOnce))
            meet(id);

    // Where few play, anybody will do.
    const int enough = static_cast<int>(2 * count) + friends::count(db, player.id);
    for (const auto* next : {"SELECT id FROM player WHERE name <> '' AND level >= ? ORDER BY level LIMIT ?",
                             "SELECT id FROM player WHERE name <> '' AND level < ? ORDER BY level DESC LIMIT ?"})
        if (strangers.size() < count)
            for (const auto& [id] : db.rows<int>(next, player.level, enough)) meet(id);
    return strangers;
}

/// At most so many characters, without control characters.
std::string trimmed(std::string_view message)
{
    std::string trimmed;
    for (std::size_t position = 0, length = 0; position < message.size() && length < longestLine;) {
        const char32_t character = nextCharacter(message, position);
        if (character < ' ' || character == 0x7F) continue;
        appendCharacter(trimmed, character);
        ++length;
    }
    return trimmed;
}

void write(Database& db, int sender, int receiver, const std::string& message, std::int64_t time)
{
    db.run("INSERT INTO chat (sender, receiver, message, time) VALUES (?, ?, ?, ?)", sender, receiver, message, time);
}
}

namespace friends {

std::vector<Acquaintance> of(Database& db, int player)
{
    auto friends = list(db, "SELECT friend FROM friend WHERE player = ?", player);
    for (auto& acquaintance : friends) acquaintance.isFriend = true;
    return friends;
}

int count(Database& db, int player)
{
    return db.value<int>("SELECT count(*) FROM friend WHERE player = ?", player);
}

bool are(Database& db, int player, int other)
{
    return db.value<int>("SELECT count(*) FROM friend WHERE player = ? AND friend = ?", player, other) > 0;
}

std::vector<Acquaintance> requests(Database& db, int player)
{
    return list(db, "SELECT player FROM request WHERE friend = ?", player);
}

int requestCount(Database& db, int player)
{
    return db.value<int>("SELECT count(*) FROM request WHERE friend = ?", player);
}

Acquaintance find(Database& db, int id)
{
    Acquaintance found{Player::load(db, id), cards::leader(db, id)};
    if (found.player.name.empty()) throw refusals::noSuchPlayer;
    return found;
}

std::vector<Acquaintance> search(Database& db, int player, const std::string& name)
{
    // In this order '{' comes right after the last letter.
    return list(db,
                "SELECT id FROM player WHERE name <> '' AND name >= ?1 COLLATE NOCASE AND name < ?1 || '{' COLLATE "
                "NOCASE AND id <> ?2 AND id NOT IN (SELECT friend FROM friend WHERE player = ?2) "
                "ORDER BY name COLLATE NOCASE LIMIT ?3",
                name, player, mostFound);
}

Acquaintance findNew(Database& db, int player, int other)
{
    if (other == player) throw refusals::yourself;
    if (are(db, player, other)) throw refusals::alreadyFriends;
    return find(db, other);
}

void add(Database& db, int player, int other)
{
    const auto asked = findNew(db, player, other);
    db.run("DELETE FROM request WHERE player = ? AND friend = ?", other, player);
    const bool accepts = db.changes() > 0 || asked.player.computer;
    if (accepts)
        db.run("INSERT INTO friend (player, friend) VALUES (?1, ?2), (?2, ?1)", player, other);
    else
        db.run("INSERT INTO request (player, friend) VALUES (?, ?) ON CONFLICT DO NOTHING", player, other);
}

void remove(Database& db, int player, int other)
{
    db.run("DELETE FROM friend WHERE player IN (?1, ?2) AND friend IN (?1, ?2)", player, other);
    db.run("DELETE FROM request WHERE player = ? AND friend = ?", other, player);
}

std::vector<Acquaintance> companions(Database& db, const Player& player)
{
    auto offered = of(db, player.id);
    std::erase_if(offered, [](const Acquaintance& other) { return other.card.dataId == 0; });
    const auto missing = mostCompanions - std::min(offered.size(), mostCompanions);
    std::ranges::move(strangers(db, player, std::max(missing, leastStrangers)), std::back_inserter(offered));
    // Friends first, and of both the strongest on top.
    std::ranges::stable_sort(offered, std::greater{},
                             [](const Acquaintance& other) { return std::pair(other.isFriend, other.player.level); });

    db.run("DELETE FROM offer WHERE player = ?", player.id);
    for (const auto& [companion, card, isFriend] : offered)
        db.run("INSERT INTO offer (player, companion, card, data, level, skillLevel) VALUES (?, ?, ?, ?, ?, ?)",
               player.id, companion.id, card.id, card.dataId, card.level, card.skillLevel);
    return offered;
}

bool mayComeAlong(Database& db, int player, int card)
{
    return db.value<int>("SELECT EXISTS (SELECT 1 FROM offer WHERE player = ?1 AND card = ?2) OR "
                         "EXISTS (SELECT 1 FROM card WHERE id = ?2 AND player <> ?1 AND troop = 0)",
                         player, card);
}

OwnedCard companionCard(Database& db, int player, int companion)
{
    if (companion == player) throw refusals::yourself;
    const auto offered = db.row<int, int, int, int>(
        "SELECT card, data, level, skillLevel FROM offer WHERE player = ? AND companion = ?", player, companion);
    if (!offered) {
        const auto leader = find(db, companion).card;
        if (leader.dataId == 0) throw refusals::noSuchCard;
        return leader;
    }
    const auto& [id, dataId, level, skillLevel] = *offered;
    return {.id = id, .dataId = dataId, .level = level, .skillLevel = skillLevel};
}

std::vector<ChatLine> chat(Database& db, int player, int other)
{
    if (!are(db, player, other)) throw refusals::notFriends;
    const auto now = wallClock::seconds();
    db.run("UPDATE chat SET read = 1 WHERE receiver = ? AND sender = ? AND time <= ? AND NOT read", player, other, now);
    std::vector<ChatLine> lines;
    const auto rows = db.rows<int, int, std::string, std::string, std::int64_t>(
        "SELECT chat.id, sender, name, message, time FROM chat JOIN player ON player.id = sender "
        "WHERE sender IN (?1, ?2) AND receiver IN (?1, ?2) AND time <= ?3 ORDER BY chat.id DESC LIMIT ?4",
        player, other, now, keptLines);
    for (const auto& row : rows) lines.push_back(record<ChatLine>(row));
    return lines;
}

void say(Database& db, const Player& player, int other, std::string message)
{
    if (!are(db, player.id, other)) throw refusals::notFriends;
    message = trimmed(message);
    if (message.empty()) return;
    const auto now = wallClock::seconds();
    write(db, player.id, other, message, now);
    if (Player::load(db, other).computer) write(db, other, player.id, smallTalk(message), now + 2 + chance::below(4));
    db.run("DELETE FROM chat WHERE sender IN (?1, ?2) AND receiver IN (?1, ?2) AND id NOT IN (SELECT id FROM chat "
           "WHERE sender IN (?1, ?2) AND receiver IN (?1, ?2) ORDER BY id DESC LIMIT ?3)",
           player.id, other, keptLines);
}

std::vector<std::pair<int, int>> unread(Database& db, int player)
{
    std::vector<std::pair<int, int>> counts;
    const auto rows = db.rows<int, int>(
        "SELECT sender, count(*) FROM chat JOIN friend ON friend.player = receiver AND friend.friend = sender "
        "WHERE receiver = ? AND NOT read AND time <= ? GROUP BY sender",
        player, wallClock::seconds());
    for (const auto& [sender, lines] : rows) counts.emplace_back(sender, lines);
    return counts;
}
}
