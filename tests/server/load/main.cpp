#include "Costs.h"
#include "Crowd.h"
#include "Guest.h"
#include "ServerChild.h"
#include "Siege.h"
#include "base/Number.h"
#include "model/EncryptManager.h"

#include <algorithm>
#include <functional>
#include <iostream>
#include <numeric>
#include <span>
#include <thread>

using namespace std::chrono;

namespace {
/// Lets every guest do something at the same time.
void together(std::span<const std::unique_ptr<Guest>> guests, const std::function<void(Guest&)>& act)
{
    std::vector<std::jthread> threads;
    for (const auto& guest : guests) threads.emplace_back([&guest, &act] { act(*guest); });
}

std::vector<double> collect(const std::vector<std::unique_ptr<Guest>>& guests, std::vector<double> Guest::*times)
{
    std::vector<double> all;
    for (const auto& guest : guests) all.insert(all.end(), (*guest.*times).begin(), (*guest.*times).end());
    std::ranges::sort(all);
    return all;
}

double percentile(const std::vector<double>& sorted, double share)
{
    return sorted.empty() ? 0 : sorted[static_cast<std::size_t>(share * (sorted.size() - 1))];
}

int sum(const std::vector<std::unique_ptr<Guest>>& guests, int Guest::*count)
{
    return std::accumulate(guests.begin(), guests.end(), 0,
                           [count](int sum, const auto& guest) { return sum + (*guest).*count; });
}

/// Prints the operations whose costs grow most with the number of the registered, and returns whether one costs more
/// than twice as much as among ten.
bool compareCosts(Costs& many)
{
    constexpr int tries = 41, shown = 8;
    Costs few(10);
    struct Row {
        std::string operation;
        double few, many;
        double growth() const { return many / few; }
    };
    std::vector<Row> rows;
    for (const auto& operation : many.operations()) {
        std::vector<double> ofFew, ofMany;
        for (int i = 0; i < tries; ++i) {
            ofFew.push_back(few.time(operation));
            ofMany.push_back(many.time(operation));
        }
        std::ranges::sort(ofFew);
        std::ranges::sort(ofMany);
        rows.push_back({operation, percentile(ofFew, 0.5), percentile(ofMany, 0.5)});
    }
    std::ranges::sort(rows, std::greater{}, &Row::growth);
    std::cout << "milliseconds among ten and among all who are registered:\n";
    for (const auto& [operation, few, many] : std::span(rows).first(shown))
        std::cout << "  " << operation << ": " << few << ", " << many << '\n';
    return rows.front().growth() > 2;
}

/// Lets the guests play on under each attack, and returns whether one made them wait or fail.
bool isTaken(const std::vector<Attack>& attacks, const std::vector<std::unique_ptr<Guest>>& guests, Costs& costs,
             int port, seconds time)
{
    constexpr double longestMedian = 100;
    bool isTaken = false;
    for (const auto& attack : attacks) {
        costs.provide();
        for (const auto& guest : guests) guest->times.clear();
        const int failed = sum(guests, &Guest::failures) + sum(guests, &Guest::refusals);
        const Siege siege(attack, port);
        const auto end = steady_clock::now() + time;
        together(guests, [end](Guest& guest) {
            do guest.play();
            while (steady_clock::now() < end);
        });
        const auto times = collect(guests, &Guest::times);
        const int failures = sum(guests, &Guest::failures) + sum(guests, &Guest::refusals) - failed;
        const double median = percentile(times, 0.5);
        isTaken = isTaken || failures > 0 || median > longestMedian;
        std::cout << attack.name << ": " << siege.answered() << " requests; the players' median " << median
                  << " ms, 99 of 100 under " << percentile(times, 0.99) << " ms, " << failures << " failed"
                  << std::endl;
    }
    return isTaken;
}
}

/// Many players at once, each doing what the game does. Prints how long they waited, and fails when somebody waited too
/// long, got no answer, or lost something.
///
///     server_load --players 200 --seconds 20 --pause 500     pause: milliseconds between two requests of a player
///     server_load --registered 200000                        plays where so many are registered, and compares the
///                                                            costs of each operation with those among ten players
///     server_load --registered 200000 --settle FOLDER        only makes such an installation
///     server_load --kill                                     kills the server under the load, and starts it again
///     server_load --siege                                    lets somebody send the dearest requests over a thousand
///                                                            lines while others play, for so many seconds each
int main(int count, char** arguments)
{
    settings::readArguments(count, arguments);
    const int players = toInt(settings::text("players", "200"));
    const seconds time{toInt(settings::text("seconds", "20"))};
    const milliseconds pause{toInt(settings::text("pause", "500"))};
    const int registered = toInt(settings::text("registered", "0"));
    const bool kills = settings::text("kill") == "true";
    if (const auto folder = settings::text("settle"); !folder.empty()) {
        std::filesystem::create_directories(folder);
        House house({.store = std::filesystem::path(folder) / "server.db"});
        settleCrowd(house.db, registered);
        return 0;
    }

    Costs costs(registered);
    EncryptManager::core(); // makes the key that the server reads
    const bool growsWithTheCrowd = registered > 0 && compareCosts(costs);
    const bool isBesieged = settings::text("siege") == "true";
    const auto attacks = isBesieged ? ::attacks(costs) : std::vector<Attack>();
    // All players come from this machine, and faster than any real one.
    const std::string option = isBesieged ? "--pace=50" : "--lines=100000";
    auto server = std::make_unique<ServerChild>(costs.folder(), 0, option);
    const int port = server->port();

    std::vector<std::unique_ptr<Guest>> guests;
    for (int i = 0; i < players; ++i) guests.push_back(std::make_unique<Guest>(i, port, pause));
    constexpr std::size_t arrivingAtOnce = 50;
    for (std::size_t first = 0; first < guests.size(); first += arrivingAtOnce)
        together(std::span(guests).subspan(first, std::min(arrivingAtOnce, guests.size() - first)), &Guest::arrive);
    for (auto& guest : guests) guest->times.clear();
    costs.provide();
    if (isBesieged) return isTaken(attacks, guests, costs, port, time);

    const auto end = steady_clock::now() + time;
    std::jthread killer([&] {
        if (!kills) return;
        std::this_thread::sleep_for(time / 2);
        server->kill();
        server = std::make_unique<ServerChild>(costs.folder(), port, option);
    });
    together(guests, [end](Guest& guest) {
        while (steady_clock::now() < end) guest.play();
    });
    killer.join();

    std::atomic<int> cheated = 0;
    together(guests, [&cheated](Guest& guest) { cheated += !guest.ownsWhatItWasPromised(); });

    const auto times = collect(guests, &Guest::times);
    const auto logins = collect(guests, &Guest::loginTimes);
    const int failures = sum(guests, &Guest::failures), refusals = sum(guests, &Guest::refusals);
    const double median = percentile(times, 0.5), slow = percentile(times, 0.99);
    std::cout << players << " players, " << times.size() << " requests: median " << median << " ms, 99 of 100 under "
              << slow << " ms, slowest " << percentile(times, 1) << " ms\n"
              << logins.size() << " registrations and logins at once: median " << percentile(logins, 0.5)
              << " ms, slowest " << percentile(logins, 1) << " ms\n"
              << failures << " without an answer, " << refusals << " refused, " << cheated
              << " players lost something\n";
    if (kills) return refusals > 0 || cheated > 0;
    return failures > 0 || refusals > 0 || cheated > 0 || median > 10 || growsWithTheCrowd;
}
