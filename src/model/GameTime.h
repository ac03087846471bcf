#pragma once

#include <cstdint>
#include <string>

/// The date and time of day that the game server told. The date stays until the server tells the next.
struct GameTime {
    int year = 0;
    int month = 0;
    int days = 0;
    int hour = 0;
    int min = 0;
    int sec = 0;

    /// Lets time go by; any span takes the same effort.
    void pass(std::int64_t seconds);

    std::string date() const; ///< 2014-5-3
    std::string time() const; ///< 09:05
};

/// Two numbers as clocks show them: 09:05.
std::string clockText(int first, int second);
