#pragma once

#include "base/Callback.h"

#include <cstdint>
#include <string>

/// What the device tells while the game doesn't run: the server's messages and the game's own. A port installs it.
class PushService {
public:
    /// None where it is not supported.
    static inline std::unique_ptr<PushService> instance;

    virtual ~PushService() = default;

    /// Asks for the token by which the server reaches this device. Without the player's permission none comes.
    virtual void registerDevice(std::string_view senderID, Callback<const std::string&> token) = 0;

    /// Tells something once, at a time in seconds since 1970.
    virtual void notifyLater(const std::string& title, const std::string& message, std::int64_t time) = 0;
};
