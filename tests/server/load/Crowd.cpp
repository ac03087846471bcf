#include "Crowd.h"

#include "base/WallClock.h"
#include "server/rules/Duels.h"

namespace {
void fill(Database& db, int players)
{
    Transaction transaction(db);
    duels::beginRound(db);
    const auto now = wallClock::seconds();
    const int last = db.value<int>("SELECT max(id) FROM player");

    // Most are beginners, and few have won many duels.
    db.run("WITH RECURSIVE number (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM number WHERE n < ?1) "
           "INSERT INTO player (login, created, name, element, level, coin, gems, energyFullAt, cleared, wins, losses) "
           "SELECT 'crowd:' || n, ?2, 'Crowd' || n, "
           "CASE n % 3 WHEN 0 THEN 'fire' WHEN 1 THEN 'water' ELSE 'forest' END, 1 + 100 / (1 + n % 97), 5000, 5, ?2, "
           "printf('%0184d', 0), n % 2000 * (n % 2000) / 2000, n % 50 FROM number",
           players, now);

    db.run("WITH slot (n) AS (VALUES (0), (1), (2), (3), (4), (5), (6), (7), (8), (9), (10), (11), (12), (13), (14)) "
           "INSERT INTO card (player, data, level, troop) "
           "SELECT id, 1 + (id * 7 + slot.n * 13) % 212, 1 + id % 5, iif(slot.n < 5, slot.n, -1) "
           "FROM player, slot WHERE id > ?",
           last);
    db.run("INSERT OR IGNORE INTO archive (player, data) SELECT player, data FROM card WHERE player > ?", last);
    db.run("INSERT INTO gift (player, occasion, card, coin, gems, lifeBottle, energyBottle, exp) "
           "SELECT id, 0, 0, 4000, 0, 0, 0, 0 FROM player WHERE id > ?",
           last);
    db.run("INSERT INTO score (round, player, wins, losses) SELECT ?, id, wins % 20, losses FROM player WHERE id > ?",
           duels::round(), last);

    // Everybody knows the next ten, and greets the first of them.
    db.run("WITH step (n) AS (VALUES (1), (2), (3), (4), (5), (-1), (-2), (-3), (-4), (-5)) "
           "INSERT INTO friend (player, friend) SELECT id, id + step.n FROM player, step "
           "WHERE id > ?1 AND id + step.n BETWEEN ?1 + 1 AND ?1 + ?2",
           last, players);
    db.run("INSERT INTO chat (sender, receiver, message, time) SELECT id, id + 1, 'Hello!', ?2 FROM player "
           "WHERE id > ?1",
           last, now);

    // What they have asked for within this hour is kept for repeats.
    db.run("INSERT INTO answer (player, request, body, time) "
           "SELECT id, 'api/games/startlevel ' || id, hex(zeroblob(500)), ?2 - id % 3600 FROM player WHERE id > ?1",
           last, now);
    transaction.commit();
}
}

void settleCrowd(Database& db, int players)
{
    fill(db, players);
    db.settle();
}
