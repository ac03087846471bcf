#pragma once

#include <condition_variable>
#include <mutex>
#include <string>
#include <unordered_set>

/// Has the requests of each login answered one after the other. All wait for the accounts, and whoever sends many
/// requests at once would stand there with all of them in front of the other players.
class LoginLocks {
public:
    /// Begins once no other of this login is under way, and lasts until it is destroyed.
    class Lock {
    public:
        Lock(LoginLocks& locks, const std::string& login);
        ~Lock();
        Lock(const Lock&) = delete;

    private:
        LoginLocks& _locks;
        const std::string& _login;
    };

private:
    std::mutex _mutex;
    std::condition_variable _ended;
    std::unordered_set<std::string> _underWay; // logins
};
