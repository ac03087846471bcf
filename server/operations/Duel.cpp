#include "server/operations/Operations.h"

#include "server/rules/Duels.h"

namespace {
Value room(const Call& call, const Duel& duel)
{
    return Value::Map{
        {"info", Value::Map{{"duel_id", duel.id}, {"a_player_id", duel.a}}},
        {"energy", call.player.energy()},
        {"energytime", call.player.energyTime()},
    };
}

void introduceOpponent(Call& call, const Duel& duel, Value& data)
{
    const auto opponent = Player::load(call.db, duel.other(call.player.id));
    data.set("opponent_info", Value::List{Value::Map{{"name", opponent.name},
                                                     {"level", opponent.level},
                                                     {"element", opponent.element},
                                                     {"fbu_id", ""},
                                                     {"hero_star", 1}}});
    Value::List troop;
    for (const auto& card : duels::troop(call.db, duel, opponent.id))
        troop.push_back(Value::Map{{"card_data_id", card.dataId},
                                   {"level", card.level},
                                   {"skill_level", card.skillLevel},
                                   {"sequence", card.troop + 1}});
    data.set("opponent_cards", std::move(troop));
    data.set("duel_info", Value::Map{{"a_friend_data", duel.aPartner}, {"b_friend_data", duel.bPartner}});
}

/// What a player reads of a duel from which somebody has gone.
const char* wayOut(Call& call, const Duel& duel)
{
    if (duel.winner == call.player.id)
        return call.thai() ? "คู่ต่อสู้ออกจากการดวลแล้ว คุณชนะ!" : "Your opponent has left the duel. You win!";
    return call.thai() ? "คุณหายไปนานเกินไป จึงแพ้การดวลนี้" : "You were away for too long and have lost the duel.";
}

Value::List ranking(const std::vector<RankingRow>& rows, std::string_view type)
{
    Value::List list;
    for (const auto& [player, rank, wins, losses] : rows)
        list.push_back(Value::Map{
            {"rankid", rank},
            {"player_id", player.id},
            {"name", player.name},
            {"element", player.element},
            {"level", player.level},
            {"win", wins},
            {"lose", losses},
            {"hero_star", 1},
            {"fbu_id", ""},
            {"status", player.status},
            {"type", type},
        });
    return list;
}
}

Value prizeStatus(Call& call)
{
    duels::beginRound(call.db);
    const int left = duels::secondsLeft();
    return Value::Map{
        {"duel_round", duels::roundsPlayed(call.db)},
        {"world_rank", duels::worldRank(call.db, call.player)},
        {"timediff", str(left / 3600, ':', left / 60 % 60, ':', left % 60)},
        {"open_card_prizes", join(duels::prizes(duels::round()), ',')},
        {"duel_energy", duels::energyCost},
    };
}

Value randomStart(Call& call)
{
    return room(call, duels::startRandom(call.db, call.player, call.request.number("friendid")));
}

Value roomCreate(Call& call)
{
    const auto& request = call.request;
    const auto password = request.flag("usepassword") ? request.text("password") : "";
    return room(call, duels::openRoom(call.db, call.player, request.number("friendid"), password));
}

Value joinRoom(Call& call)
{
    const auto& request = call.request;
    return room(call, duels::joinRoom(call.db, call.player, request.number("duelid"), request.text("password"),
                                      request.number("friendid")));
}

Value roomList(Call& call)
{
    Value::List rooms;
    for (const auto& duel : duels::openRooms(call.db, call.player.id)) {
        const auto owner = Player::load(call.db, duel.a);
        rooms.push_back(Value::Map{
            {"duel_id", duel.id},
            {"player_id", owner.id},
            {"name", owner.name},
            {"element", owner.element},
            {"card_id", cards::leader(call.db, owner.id).dataId},
            {"fbu_id", ""},
            {"usepassword", duel.password.empty() ? 0 : 1},
        });
    }
    return rooms;
}

Value checkPassword(Call& call)
{
    duels::checkPassword(call.db, call.request.number("duelid"), call.request.text("password"));
    return Value::Map{};
}

Value leaveDuel(Call& call)
{
    const auto& request = call.request;
    duels::leave(call.db, call.player, request.text("duelid").empty() ? 0 : request.number("duelid"));
    return Value::Map{{"energy", call.player.energy()}, {"energytime", call.player.energyTime()}};
}

Value duelAlive(Call& call)
{
    duels::alive(call.db, call.player.id);
    return Value::Map{};
}

Value duelTurn(Call& call)
{
    constexpr std::size_t longestTurn = 16 << 10; // three times what a game can write
    const auto& request = call.request;
    const int id = request.number("duelid");
    const bool introduces = !request.flag("skipinfo"); // asked first, since a refusal undoes all that was done
    const auto& [duel, turns, package] = request.text("action") == "post"
                                             ? duels::turn(call.db, call.player, id, request.text("data", longestTurn))
                                             : duels::look(call.db, call.player, id);

    if (duel.state == "left") return Value::Map{{"status", "discon"}, {"description", wayOut(call, duel)}};
    // The game replays the first entry and counts them all.
    Value::List history(turns, Value::Map{});
    if (turns > 0) history.front().set("data", package);
    Value data = Value::Map{
        {"status", duel.state == "open"      ? "wait"
                   : duel.state == "running" ? "start"
                                             : "end"},
        {"myturn", duel.state == "running" && duel.next == call.player.id},
        {"turn", std::move(history)},
        {"duel_result_win", duel.winner == call.player.id},
    };
    if (duel.b != 0 && introduces) introduceOpponent(call, duel, data);
    return data;
}

Value weeklyRanking(Call& call)
{
    duels::beginRound(call.db);
    return ranking(duels::weeklyRanking(call.db), call.request.text("type"));
}

Value worldRanking(Call& call)
{
    return ranking(duels::worldRanking(call.db), "worldrank");
}
