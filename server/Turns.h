#pragma once

#include <condition_variable>
#include <mutex>
#include <string>
#include <unordered_set>

/// Has the requests of each login answered one after the other. All wait for the accounts, and whoever sends many
/// requests at once would stand there with all of them in front of the other players.
class Turns {
public:
    /// Begins once no other of this login is under way, and lasts until it is destroyed.
    class Turn {
    public:
        Turn(Turns& turns, const std::string& login);
        ~Turn();
        Turn(const Turn&) = delete;

    private:
        Turns& _turns;
        const std::string& _login;
    };

private:
    std::mutex _mutex;
    std::condition_variable _ended;
    std::unordered_set<std::string> _underWay; // logins
};
