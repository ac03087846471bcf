#pragma once

#include "server/House.h"
#include "server/HttpServer.h"
#include "server/Trials.h"

#include <condition_variable>
#include <limits>
#include <thread>

/// The game's server: operations, pages and pictures behind one address, and everybody's account in one file.
class GameServer {
public:
    /// Answers requests from now on until it ends. With trials on, tests may disturb it.
    GameServer(House::Setup setup, const HttpServer::Address& address, bool trials = false);
    ~GameServer();

    std::uint16_t port() const { return _http.port(); }
    House& house() { return _house; }

private:
    std::optional<Response> answer(const Request& request);

    /// Tidies up beside the requests until the server ends.
    void keepHouse();

    /// Follows the clock and forgets, all in one transaction.
    void tidy();

    /// Deletes what nobody will ask for any more.
    void forget();

    /// Once the clock was set back, nothing may lie in the future: nobody would wait for it.
    void followTheClock();

    House _house;
    Trials _trials;
    std::mutex _mutex;
    std::condition_variable _closing;
    bool _closed = false;
    std::int64_t _lastLook = std::numeric_limits<std::int64_t>::max(); ///< at the clock, which may have moved before
    HttpServer _http;
    std::thread _keeper;
};
