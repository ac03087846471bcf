#include "Costs.h"

#include "Crowd.h"
#include "base/Encoding.h"
#include "model/EncryptManager.h"
#include "model/Goods.h"
#include "server/Routes.h"

#include <chrono>
#include <limits>
#include <span>

namespace {
constexpr std::string_view firstOperation = "api/user/begining"; // it has no case, since it takes a new account
}

Costs::Costs(int registered)
{
    wallClock::release();
    settleCrowd(house.db, registered);
    mira.become([](Player& player) { player.status = UserStatus::GM; });
}

std::vector<std::string> Costs::operations() const
{
    std::vector<std::string> operations{std::string(firstOperation)};
    for (const auto& each : cases) operations.push_back(each.path);
    return operations;
}

double Costs::time(const std::string& operation)
{
    if (operation == firstOperation)
        return time(newcomer(str("newcomer", ++_newcomers)), operation, {{"name", "Newcomer"}, {"element", "fire"}});
    return time(mira, operation, prepare(*std::ranges::find(cases, operation, &Case::path)));
}

double Costs::time(const Guest& guest, const std::string& operation, const Texts& parameters)
{
    const auto start = std::chrono::steady_clock::now();
    guest.ask(operation, parameters);
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

std::vector<std::pair<std::string, Costs::Texts>> Costs::dearest(std::size_t count)
{
    constexpr int tries = 5;
    for (const auto& guest : {mira, tobin}) hoard(guest);

    // Every operation as it is meant, and some with as much to read as they take.
    Value::Map names;
    for (int i = 0; i < 400; ++i) names.emplace_back(str(i), 0);
    const auto& cipher = EncryptManager::core();
    std::vector<std::pair<std::string, Texts>> ways{
        {"api/shop/sendTransactionAndroid", {{"originalMessage", toJson(names)}}},
        {"api/games/finishlevel", {{"data", cipher.encryptUTF(names)}}},
        {"api/duel/turn", {{"data", toHex(cipher.encryptObj(Value::List(8000, Value())))}}},
    };
    for (const auto& each : cases)
        if (routes.at(each.path).asker != Route::gameMaster) ways.push_back({each.path, {}});

    const auto make = [this](const std::pair<std::string, Texts>& way) {
        auto parameters = prepare(*std::ranges::find(cases, way.first, &Case::path));
        for (const auto& [name, value] : way.second) parameters[name] = value;
        return parameters;
    };
    std::vector<std::pair<double, std::size_t>> timed;
    for (std::size_t way = 0; way < ways.size(); ++way) {
        double least = std::numeric_limits<double>::infinity();
        for (int i = 0; i < tries; ++i) least = std::min(least, time(mira, ways[way].first, make(ways[way])));
        timed.emplace_back(least, way);
    }
    std::ranges::sort(timed, std::greater{});
    std::vector<std::pair<std::string, Texts>> questions;
    for (const auto& [cost, way] : std::span(timed).first(count)) {
        auto parameters = make(ways[way]);
        for (const auto& guest : {mira, tobin}) {
            parameters["xtoken"] = guest.token;
            questions.emplace_back(ways[way].first, parameters);
        }
    }
    return questions;
}

void Costs::provide()
{
    change("UPDATE player SET bagSlot = 1000000, energyFullAt = 0");
}

void Costs::hoard(const Guest& guest)
{
    constexpr int many = 5000, kinds = 212, gifts = 50, lines = 50;
    const auto fill = [&](int count, std::string_view sql) {
        change(str("WITH RECURSIVE number (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM number WHERE n < ?3) ", sql),
               guest.id, wallClock::seconds(), count);
    };
    fill(goods::largestBag, "INSERT INTO card (player, data) SELECT ?1, 1 + n % 212 FROM number");
    fill(kinds, "INSERT OR IGNORE INTO archive (player, data) SELECT ?1, n FROM number");
    fill(gifts, "INSERT INTO gift (player, occasion, card, coin, gems, lifeBottle, energyBottle, exp) "
                "SELECT ?1, 0, 27, 0, 0, 0, 0, 0 FROM number");
    fill(many, "INSERT INTO battle (serial, player, level, exp, coin, cards, time) "
               "SELECT hex(randomblob(16)), ?1, 45, 1, 1, '1,1,1', ?2 FROM number");
    fill(many, "INSERT INTO payment (id, player, partner, gems, paid) "
               "SELECT hex(randomblob(16)), ?1, 'qex', 5, 1 FROM number");
    fill(many, "INSERT INTO duel (a, b, aPartner, aSeen, random, password, state) "
               "SELECT ?1, ?1, '', ?2, 1, '', 'left' FROM number");
    // The server's own players are friends with whoever asks.
    change("INSERT OR IGNORE INTO friend SELECT ?, id FROM player WHERE computer", guest.id);
    change("INSERT OR IGNORE INTO friend SELECT id, ? FROM player WHERE computer", guest.id);
    fill(lines, "INSERT INTO chat (sender, receiver, message, time) "
                "SELECT id, ?1, 'hello', 1000 FROM number, player WHERE computer");
}
