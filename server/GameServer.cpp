#include "server/GameServer.h"

#include "base/Trace.h"
#include "base/WallClock.h"
#include "server/Operator.h"
#include "server/Pages.h"

#include <chrono>

namespace {
constexpr auto keepingInterval = std::chrono::seconds(1);
constexpr std::int64_t answersKept = 60 * 60; // long after a game has stopped trying by itself
constexpr int mostInASecond = 10;             // that any game asks for; whoever does more could fill the disk
constexpr std::int64_t answersToFloodsKept = 60;
constexpr std::int64_t battlesKept = 30 * 24 * 60 * 60; // that were won, and may be told of again
constexpr std::int64_t duelsKept = 24 * 60 * 60;        // nobody looks at one that was left
constexpr int mostForgotten = 1000;                     // at once, since everybody waits for it

/// Does what may fail now, for want of room or because the disk has gone, and will be tried again.
void attempt(const std::function<void()>& chore)
{
    try {
        chore();
    }
    catch (const std::exception& problem) {
        trace("The accounts are kept as they are: ", problem.what());
    }
}
}

GameServer::GameServer(House::Setup setup, const HttpServer::Address& address, bool trials) :
    _house(std::move(setup)), _trials(trials, _house.db),
    _http(address,
          [this](const Request& request) {
              return _trials.pass(request, [this](const Request& wanted) { return answer(wanted); });
          }),
    _keeper([this] { keepHouse(); })
{
}

GameServer::~GameServer()
{
    {
        const std::lock_guard lock(_mutex);
        _closed = true;
    }
    _closing.notify_all();
    _keeper.join();
}

std::optional<Response> GameServer::answer(const Request& request)
{
    if (auto response = operate(request, _house)) return response;
    return showPage(request, _house);
}

void GameServer::keepHouse()
{
    std::unique_lock lock(_mutex);
    while (!_closing.wait_for(lock, keepingInterval, [this] { return _closed; })) {
        attempt([this] { tidy(); });
        attempt([this] { _house.db.settle(); }); // a shorter journal may be the room that is missing
    }
}

void GameServer::tidy()
{
    Transaction transaction(_house.db);
    followTheClock();
    forget();
    transaction.commit();
}

void GameServer::followTheClock()
{
    const auto now = wallClock::seconds();
    if (std::exchange(_lastLook, now) <= now) return;
    constexpr int soon = 10; // the server's own players take some seconds for an answer
    _house.db.run("UPDATE chat SET time = ?1 WHERE time > ?1 + ?2", now, soon);
    _house.db.run("UPDATE duel SET aSeen = min(aSeen, ?1), bSeen = min(bSeen, ?1), moved = min(moved, ?1) "
                  "WHERE max(aSeen, bSeen, moved) > ?1",
                  now);
}

void GameServer::forget()
{
    auto& db = _house.db;
    const auto now = wallClock::seconds();
    for (const auto& [player, request] :
         db.rows<int, std::string>("SELECT player, request FROM answer WHERE time < ? ORDER BY time LIMIT ?",
                                   now - answersKept, mostForgotten))
        db.run("DELETE FROM answer WHERE player = ? AND request = ?", player, request);
    // The plus lets it begin with the time; otherwise it would go through all answers in the order of their players.
    const auto flooders = db.rows<int>("SELECT player FROM answer WHERE time >= ? GROUP BY +player HAVING count(*) > ?",
                                       now - 1, 2 * mostInASecond);
    for (const auto& [player] : flooders)
        db.run("DELETE FROM answer WHERE player = ?1 AND request IN "
               "(SELECT request FROM answer WHERE player = ?1 AND time < ?2 LIMIT ?3)",
               player, now - answersToFloodsKept, mostForgotten / flooders.size());
    db.run("DELETE FROM battle WHERE id IN (SELECT id FROM battle WHERE won AND time < ? ORDER BY time LIMIT ?)",
           now - battlesKept, mostForgotten);
    // The prizes of a round are sent when the next one begins. It stays for another, since the clock may be ahead.
    db.run("DELETE FROM score WHERE (round, player) IN (SELECT round, player FROM score WHERE round < "
           "(SELECT max(round) FROM score WHERE round < (SELECT max(round) FROM score)) LIMIT ?)",
           mostForgotten);
    for (const auto& [duel] :
         db.rows<int>("SELECT id FROM duel WHERE aSeen < ? ORDER BY aSeen LIMIT ?", now - duelsKept, mostForgotten))
    {
        db.run("DELETE FROM turn WHERE duel = ?", duel);
        db.run("DELETE FROM duel WHERE id = ?", duel);
    }
}
