#include "server/Operator.h"

#include "base/Json.h"
#include "base/Object.h"
#include "base/Trace.h"
#include "base/WallClock.h"
#include "server/Routes.h"
#include "server/rules/Accounts.h"
#include "server/rules/Refusal.h"

namespace {
// Replies have two forms. The function that answers tells which one an operation speaks.

std::string success(Element reply)
{
    return reply.attribute("success", "true").markup();
}

std::string success(Value data)
{
    return toJson(Value::Map{{"success", true}, {"data", std::move(data)}});
}

template <class Reply>
std::string failure(const Request& request, const Refusal& refusal)
{
    const auto language = request.parameters.find("lang");
    const auto text = language != request.parameters.end() && language->second == "th" ? refusal.th : refusal.en;
    if constexpr (std::same_as<Reply, Value>)
        return toJson(Value::Map{{"error", text}});
    else
        return Element("reply", {{"success", "false"}, {"code", refusal.code}}, {Element("description", text)})
            .markup();
}

/// The rules of battles make objects of the game. Where no frames pass, they go with the request.
struct Reaper {
    ~Reaper() { Object::reap(); }
};

/// Runs an operation and turns whatever it ends in into a reply.
template <class Reply>
std::string settle(const Request& request, const House& house, const std::function<std::string()>& run)
{
    const Reaper reaper;
    try {
        return run();
    }
    catch (const Refusal& refusal) {
        for (const auto& hasty : {refusals::signedOut, refusals::tooFast, refusals::malformed})
            if (refusal.code == hasty.code) house.pace.slowDown();
        return failure<Reply>(request, refusal);
    }
    catch (const std::exception& problem) {
        trace(request.path, ": ", problem.what());
        return failure<Reply>(request, refusals::failed);
    }
}

template <class Reply>
Response response(std::string body)
{
    return {std::move(body), std::same_as<Reply, Value> ? "application/json" : "text/xml; charset=utf-8"};
}

void admit(const Player& player, Route::Asker asker)
{
    if (player.status == UserStatus::BANNED) throw refusals::banned;
    if (asker != Route::account && player.name.empty()) throw refusals::noCharacter;
    if (asker == Route::gameMaster && player.status != UserStatus::GM) throw refusals::notAllowed;
}

/// Carries an operation out for the player who is signed in. What a refused one had begun is undone with its
/// transaction; its answer is not kept, so that the same request may succeed later.
template <class Reply>
std::string answerPlayer(const Request& request, House& house, const Route& route, Reply (*answer)(Call&))
{
    constexpr std::size_t longestName = 64;
    auto& db = house.db;
    const auto name = request.text("requestid", longestName);
    const auto& token = request.text("xtoken");
    if (!house.pace.allows("login " + token)) throw refusals::tooFast;
    const LoginLocks::Lock lock(house.loginLocks, token);
    Transaction transaction(db);
    const int id = accounts::whose(db, token);
    if (!house.pace.allows(str("player ", id))) throw refusals::tooFast; // all logins of a player together
    const bool isNamed = route.answersOnce && !name.empty();
    const auto key = str(request.path, ' ', name);
    if (isNamed)
        if (auto given = db.row<std::string>("SELECT body FROM answer WHERE player = ? AND request = ?", id, key))
            return std::get<0>(*given);

    const auto before = Player::load(db, id);
    auto player = before;
    player.followTheClock();
    admit(player, route.asker);
    Call call{request, house, player};
    auto reply = success(answer(call));
    if (player != before) player.save(db);
    if (isNamed)
        db.run("INSERT INTO answer (player, request, body, time) VALUES (?, ?, ?, ?)", id, key, reply,
               wallClock::seconds());
    transaction.commit();
    return reply;
}
}

std::optional<Response> operate(const Request& request, House& house)
{
    if (const auto found = routes.find(request.path); found != routes.end())
        return std::visit(
            [&]<class Reply>(Reply (*answer)(Call&)) {
                return response<Reply>(
                    settle<Reply>(request, house, [&] { return answerPlayer(request, house, found->second, answer); }));
            },
            found->second.answer);
    // What needs no login is counted by machines, or a flood of it would leave the players no time.
    if (!house.pace.allows("machine " + request.from)) house.pace.slowDown();
    if (const auto found = openRoutes.find(request.path); found != openRoutes.end())
        return std::visit(
            [&]<class Reply>(Reply (*answer)(const Request&, House&)) {
                return response<Reply>(settle<Reply>(request, house, [&] { return success(answer(request, house)); }));
            },
            found->second);
    return {};
}

Response refuse(const Request& request, const Refusal& refusal)
{
    const auto route = routes.find(request.path);
    const auto open = openRoutes.find(request.path);
    const bool isJson =
        (route != routes.end() && std::holds_alternative<Value (*)(Call&)>(route->second.answer)) ||
        (open != openRoutes.end() && std::holds_alternative<Value (*)(const Request&, House&)>(open->second));
    return isJson ? response<Value>(failure<Value>(request, refusal))
                  : response<Element>(failure<Element>(request, refusal));
}
