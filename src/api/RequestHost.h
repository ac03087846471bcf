#pragma once

#include "base/Object.h"

#include <cstdint>
#include <functional>
#include <string>

/// What requests need of the screen and the device. The shell fills it at the start; until then, and in tests, they
/// run unseen.
struct RequestHost {
    // Each request asks on its own account, and lifts only what it has asked for.
    using Ask = std::function<void(const Object* request)>;
    Ask showSpinner = [](const Object*) {};
    Ask hideSpinner = [](const Object*) {};
    Ask freeze = [](const Object*) {};
    Ask unFreeze = [](const Object*) {};

    std::function<void(const std::string& text)> alert = [](const std::string&) {};
    std::function<void(const std::string& wordCode)> alertWord = [](const std::string&) {};

    /// The language in which the server answers, "en" or "th".
    std::function<std::string()> language = [] { return std::string("en"); };

    /// Has the device tell something at a time (in seconds since 1970), also when the game doesn't run.
    std::function<void(const std::string& title, const std::string& message, std::int64_t time)> notifyLater =
        [](const std::string&, const std::string&, std::int64_t) {};
};

inline RequestHost requestHost;
