#pragma once

#include <cstdint>
#include <mutex>
#include <string>
#include <unordered_map>

/// Counts what each login, each player, and each machine without a login asks for within a second, so that nobody can
/// keep all others waiting.
class Pace {
public:
    /// With 0 everybody may ask as often as they like.
    explicit Pace(int most) : _most(most) {}

    bool allows(const std::string& asker);

    /// Keeps whoever asks too often, without a login or for nothing that can be read, from asking again at once.
    void slowDown() const;

private:
    const int _most;
    std::mutex _mutex;
    std::int64_t _second = 0;
    std::unordered_map<std::string, int> _asked; // since this second began
};
