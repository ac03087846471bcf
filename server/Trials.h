#pragma once

#include "server/Database.h"
#include "server/Request.h"

#include <functional>
#include <mutex>
#include <optional>

/// Mishaps on demand, for tests of the game. Each call of the path "trial" prepares one for the next request to an
/// operation:
///
///     trial?path=api/shop/buy&refuse=Sold+out&code=399   refuses it with this text
///     trial?path=api/shop/buy&cut=before                 drops the line, and does nothing
///     trial?path=api/shop/buy&cut=after                  does it, and drops the line in place of an answer
///     trial?path=api/shop/buy&delay=3000                 answers so many milliseconds later
///     trial?path=api/shop/buy&cut=before&always=1        does so each time
///     trial?path=api/shop/buy                            lets all go well again
///     trial?trouble=10                                   lets one of so many go wrong in one of these ways; 0 for none
///     trial?clock=1400000000                             sets the server's clock, and stops it
///     trial?forward=3600                                 moves it on by so many seconds
///     trial?seed=7                                       makes chance take its course from here
///     trial?sql=UPDATE+player+SET+level=9                changes what is kept of the players
class Trials {
public:
    Trials(bool on, Database& db) : _on(on), _db(db) {}

    using Answer = std::function<std::optional<Response>(const Request&)>;

    /// Answers a request, with the mishap that waits for it if there is one.
    std::optional<Response> pass(const Request& request, const Answer& answer);

private:
    Response prepare(const Request& request);
    Request::Texts mishapFor(const std::string& path);

    const bool _on;
    Database& _db;
    std::mutex _mutex;
    int _trouble = 0;
    std::multimap<std::string, Request::Texts> _waiting; // by path
};
