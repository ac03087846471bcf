#pragma once

#include "Costs.h"

#include <atomic>
#include <thread>

/// A way to keep the server busy.
struct Attack {
    std::string name;
    std::function<std::string(int number)> next; ///< makes the next request, as it travels
};

/// What somebody may try without an account, and with two that hold as much as the rules allow.
std::vector<Attack> attacks(Costs& costs);

/// Sends an attack's requests over all lines that the server gives to some machines, until it ends.
class Siege {
public:
    Siege(const Attack& attack, int port);
    ~Siege();

    int answered() const { return _answered; }

private:
    void press(const Attack& attack, int port, int line, const std::stop_token& end);

    std::atomic<int> _answered = 0;
    std::vector<std::jthread> _lines; // the last member, so that they end first
};
