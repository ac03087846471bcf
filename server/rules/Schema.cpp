#include "server/rules/Schema.h"

#include "base/Crypto.h"
#include "base/DataError.h"
#include "base/Encoding.h"
#include "base/Text.h"
#include "server/rules/ComputerPlayers.h"

#include <span>

namespace {
// Every step that the tables have taken. An installation takes those that it has not seen yet, so a step never changes
// once players have it: what comes next is a step of its own.

// Ids of players and cards start high: small ones have a meaning of their own in the game.
constexpr std::string_view beginning[] = {
    R"(CREATE TABLE player (
        id INTEGER PRIMARY KEY AUTOINCREMENT,
        login TEXT UNIQUE,                -- email:..., partner:...; none for players of the server
        password TEXT NOT NULL DEFAULT '',
        madeBy TEXT NOT NULL DEFAULT '',  -- the request that made the account
        created INTEGER NOT NULL,
        name TEXT NOT NULL DEFAULT '',
        element TEXT NOT NULL DEFAULT '',
        status TEXT NOT NULL DEFAULT 'player',
        computer INTEGER NOT NULL DEFAULT 0,
        level INTEGER NOT NULL DEFAULT 1,
        exp INTEGER NOT NULL DEFAULT 0,
        coin INTEGER NOT NULL DEFAULT 0,
        gems INTEGER NOT NULL DEFAULT 0,
        lifeBottle INTEGER NOT NULL DEFAULT 0,
        energyBottle INTEGER NOT NULL DEFAULT 0,
        bagSlot INTEGER NOT NULL DEFAULT 30,
        energyFullAt INTEGER NOT NULL DEFAULT 0,
        cleared TEXT NOT NULL DEFAULT '',
        loginDay INTEGER NOT NULL DEFAULT 0,
        loginStreak INTEGER NOT NULL DEFAULT 0,
        freeDrawDay INTEGER NOT NULL DEFAULT 0,
        referrer INTEGER NOT NULL DEFAULT 0,
        device TEXT NOT NULL DEFAULT '',
        wins INTEGER NOT NULL DEFAULT 0,
        losses INTEGER NOT NULL DEFAULT 0,
        battles INTEGER NOT NULL DEFAULT 0,
        mostCombo INTEGER NOT NULL DEFAULT 0,
        mostAttack INTEGER NOT NULL DEFAULT 0,
        mostHeal INTEGER NOT NULL DEFAULT 0))",
    "CREATE INDEX player_rank ON player (wins DESC, losses)",
    "CREATE INDEX player_level ON player (level)",
    "CREATE INDEX player_referrer ON player (referrer)",
    "CREATE INDEX player_device ON player (device)",
    "INSERT INTO sqlite_sequence (name, seq) VALUES ('player', 100000), ('card', 20000)",

    // Only the hash of a token: who reads this file cannot sign in with it.
    "CREATE TABLE login (id INTEGER PRIMARY KEY, token TEXT UNIQUE NOT NULL, player INTEGER NOT NULL, "
    "time INTEGER NOT NULL)",
    "CREATE INDEX login_player ON login (player)",

    // What was answered to a request that changed something, in case the answer got lost on its way.
    "CREATE TABLE answer (player INTEGER NOT NULL, request TEXT NOT NULL, body TEXT NOT NULL, time INTEGER NOT NULL, "
    "PRIMARY KEY (player, request)) WITHOUT ROWID",
    "CREATE INDEX answer_time ON answer (time)",

    "CREATE TABLE card (id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL, data INTEGER NOT NULL, "
    "level INTEGER NOT NULL DEFAULT 1, exp INTEGER NOT NULL DEFAULT 0, skillLevel INTEGER NOT NULL DEFAULT 1, "
    "troop INTEGER NOT NULL DEFAULT -1)",
    "CREATE INDEX card_player ON card (player)",
    "CREATE UNIQUE INDEX card_troop ON card (player, troop) WHERE troop >= 0",
    "CREATE TABLE archive (player INTEGER NOT NULL, data INTEGER NOT NULL, PRIMARY KEY (player, data)) WITHOUT ROWID",

    // A quest battle under way or over, with what it was decided to bring when it began: first the kinds of cards, and
    // once it is won the cards themselves.
    "CREATE TABLE battle (id INTEGER PRIMARY KEY AUTOINCREMENT, serial TEXT UNIQUE NOT NULL, player INTEGER NOT NULL, "
    "level INTEGER NOT NULL, exp INTEGER NOT NULL, coin INTEGER NOT NULL, cards TEXT NOT NULL, time INTEGER NOT NULL, "
    "won INTEGER NOT NULL DEFAULT 0)",
    "CREATE INDEX battle_player ON battle (player)",

    "CREATE TABLE gift (id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL, occasion INTEGER NOT NULL, "
    "card INTEGER NOT NULL, coin INTEGER NOT NULL, gems INTEGER NOT NULL, lifeBottle INTEGER NOT NULL, "
    "energyBottle INTEGER NOT NULL, exp INTEGER NOT NULL)",
    "CREATE INDEX gift_player ON gift (player)",
    "CREATE TABLE code (player INTEGER NOT NULL, code TEXT NOT NULL, PRIMARY KEY (player, code)) WITHOUT ROWID",

    // A friendship has two rows, one for each side; a request has one, from the player who asked.
    "CREATE TABLE friend (player INTEGER NOT NULL, friend INTEGER NOT NULL, PRIMARY KEY (player, friend)) WITHOUT "
    "ROWID",
    "CREATE TABLE request (player INTEGER NOT NULL, friend INTEGER NOT NULL, PRIMARY KEY (player, friend)) WITHOUT "
    "ROWID",
    "CREATE INDEX request_friend ON request (friend)",
    "CREATE TABLE chat (id INTEGER PRIMARY KEY AUTOINCREMENT, sender INTEGER NOT NULL, receiver INTEGER NOT NULL, "
    "message TEXT NOT NULL, time INTEGER NOT NULL, read INTEGER NOT NULL DEFAULT 0)",
    "CREATE INDEX chat_pair ON chat (sender, receiver)",
    "CREATE INDEX chat_unread ON chat (receiver) WHERE NOT read",

    "CREATE TABLE purchase (id TEXT PRIMARY KEY, player INTEGER NOT NULL, product TEXT NOT NULL) WITHOUT ROWID",
    "CREATE TABLE payment (id TEXT PRIMARY KEY, player INTEGER NOT NULL, partner TEXT NOT NULL, gems INTEGER NOT NULL, "
    "paid INTEGER NOT NULL DEFAULT 0) WITHOUT ROWID",
    "CREATE INDEX payment_player ON payment (player)",

    // Players a and b, as the game calls the owner of a room and the one who joined.
    "CREATE TABLE duel (id INTEGER PRIMARY KEY AUTOINCREMENT, a INTEGER NOT NULL, b INTEGER NOT NULL DEFAULT 0, "
    "aPartner TEXT NOT NULL, bPartner TEXT NOT NULL DEFAULT '', aSeen INTEGER NOT NULL, bSeen INTEGER NOT NULL DEFAULT "
    "0, "
    "random INTEGER NOT NULL, password TEXT NOT NULL, state TEXT NOT NULL DEFAULT 'open', next INTEGER NOT NULL "
    "DEFAULT 0, "
    "winner INTEGER NOT NULL DEFAULT 0)",
    "CREATE INDEX duel_state ON duel (state)",
    "CREATE INDEX duel_a ON duel (a)",
    "CREATE INDEX duel_b ON duel (b)",
    "CREATE TABLE turn (duel INTEGER NOT NULL, number INTEGER NOT NULL, player INTEGER NOT NULL, data TEXT NOT NULL, "
    "PRIMARY KEY (duel, number)) WITHOUT ROWID",
    "CREATE TABLE score (round INTEGER NOT NULL, player INTEGER NOT NULL, wins INTEGER NOT NULL, losses INTEGER NOT "
    "NULL, "
    "PRIMARY KEY (round, player)) WITHOUT ROWID",

    // The secret that signs what this server hands out and wants to recognise.
    "CREATE TABLE secret (value TEXT NOT NULL)",
};

/// Lets nothing take longer because many play.
constexpr std::string_view forCrowds[] = {
    "DROP INDEX player_level",
    "DROP INDEX player_rank",
    "DROP INDEX duel_state",
    "CREATE INDEX player_level ON player (level) WHERE name <> ''",
    "CREATE INDEX player_rank ON player (wins DESC, losses) WHERE name <> ''",
    "CREATE INDEX player_name ON player (name COLLATE NOCASE) WHERE name <> ''",
    "CREATE INDEX player_computer ON player (level) WHERE computer",
    "CREATE INDEX score_rank ON score (round, wins DESC, losses)",
    "CREATE INDEX battle_time ON battle (time)",
    "CREATE INDEX duel_seen ON duel (aSeen)",
    "CREATE INDEX duel_open ON duel (random, aSeen) WHERE state = 'open'",

    // How many players have won from first to first + span - 1 duels. A rank is the number of players above: a few
    // short spans up to the next long one, then long ones.
    "CREATE TABLE span (length INTEGER PRIMARY KEY)",
    "INSERT INTO span (length) VALUES (1), (16), (256), (4096), (65536)",
    "CREATE TABLE standing (span INTEGER NOT NULL, first INTEGER NOT NULL, players INTEGER NOT NULL, "
    "PRIMARY KEY (span, first)) WITHOUT ROWID",
    "INSERT INTO standing (span, first, players) SELECT length, wins / length * length, count(*) "
    "FROM player, span GROUP BY 1, 2",
    "CREATE TRIGGER standing_begins AFTER INSERT ON player BEGIN "
    "INSERT INTO standing (span, first, players) SELECT length, new.wins / length * length, 1 FROM span WHERE true "
    "ON CONFLICT (span, first) DO UPDATE SET players = players + 1; END",
    "CREATE TRIGGER standing_changes AFTER UPDATE OF wins ON player WHEN new.wins <> old.wins BEGIN "
    "UPDATE standing SET players = players - 1 "
    "WHERE (span, first) IN (SELECT length, old.wins / length * length FROM span); "
    "INSERT INTO standing (span, first, players) SELECT length, new.wins / length * length, 1 FROM span WHERE true "
    "ON CONFLICT (span, first) DO UPDATE SET players = players + 1; END",

    // The companions whom a player may choose from, with their cards as they were shown.
    "CREATE TABLE offer (player INTEGER NOT NULL, companion INTEGER NOT NULL, card INTEGER NOT NULL, data INTEGER NOT "
    "NULL, level INTEGER NOT NULL, skillLevel INTEGER NOT NULL, PRIMARY KEY (player, companion)) WITHOUT ROWID",
};

/// Lets no duel wait for a turn that never comes.
constexpr std::string_view forDuels[] = {
    "ALTER TABLE duel ADD COLUMN moved INTEGER NOT NULL DEFAULT 0",
    "UPDATE duel SET moved = max(aSeen, bSeen)",
};

/// Lets nobody win battles faster than anybody can play.
constexpr std::string_view forTime[] = {"ALTER TABLE player ADD COLUMN foughtUntil INTEGER NOT NULL DEFAULT 0"};

/// Keeps the troop that one of the server's own players has in a duel.
constexpr std::string_view forRivals[] = {"ALTER TABLE duel ADD COLUMN bTroop TEXT NOT NULL DEFAULT ''"};

/// Remembers how well somebody plays, so that the server's own players can be a match.
constexpr std::string_view forSkill[] = {"ALTER TABLE player ADD COLUMN combosInTen INTEGER NOT NULL DEFAULT 25"};

/// Lets nobody gather so much that it takes long to find what is open.
constexpr std::string_view forHoarders[] = {
    "DROP INDEX duel_b",
    "CREATE INDEX duel_a_now ON duel (a) WHERE state IN ('open', 'running')",
    "CREATE INDEX duel_b_now ON duel (b) WHERE state IN ('open', 'running')",
    "DROP INDEX battle_player",
    "CREATE INDEX battle_level ON battle (player, level)",
    "DROP INDEX battle_time",
    "CREATE INDEX battle_won ON battle (time) WHERE won",
    "DROP INDEX payment_player",
    "CREATE INDEX payment_open ON payment (player, partner) WHERE NOT paid",
    "CREATE INDEX payment_paid ON payment (player, partner) WHERE paid",
};

/// Lets a duel go on with the troops that it began with.
constexpr std::string_view forTroops[] = {"ALTER TABLE duel ADD COLUMN aTroop TEXT NOT NULL DEFAULT ''"};

/// Lets the oldest of the battles that somebody has begun be found at once.
constexpr std::string_view forBattles[] = {"CREATE INDEX battle_begun ON battle (player, time) WHERE NOT won"};

/// Lets people lead the rankings. The server's own players had gathered victories over all who were alone.
constexpr std::string_view forRankings[] = {
    "UPDATE player SET wins = min(wins, 2 * level), losses = min(losses, 2 * level) WHERE computer",
    "CREATE INDEX player_banned ON player (wins) WHERE status = 'banned'",
    "CREATE INDEX duel_won ON duel (winner, a, b) WHERE winner > 0",
};

constexpr std::span<const std::string_view> steps[] = {beginning, forCrowds,   forDuels,  forTime,    forRivals,
                                                       forSkill,  forHoarders, forTroops, forBattles, forRankings};

int stepsTaken(Database& db)
{
    const int taken = db.value<int>("PRAGMA user_version");
    const bool isOlderThanSteps = taken == 0 && db.value<int>("SELECT count(*) FROM sqlite_master") > 0;
    return isOlderThanSteps ? 1 : taken;
}
}

void prepare(Database& db)
{
    Transaction transaction(db);
    const int taken = stepsTaken(db);
    const int all = std::size(steps);
    if (taken > all)
        throw DataError("the accounts were kept by a newer version of the game, which this one cannot read");
    if (taken == all) return;
    for (const auto step : std::span(steps).subspan(taken))
        for (const auto change : step) db.run(change);
    db.run(str("PRAGMA user_version = ", all));
    if (taken == 0) {
        db.run("INSERT INTO secret (value) VALUES (?)", toHex(secureRandom(32)));
        createComputerPlayers(db);
    }
    transaction.commit();
}
