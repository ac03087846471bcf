#pragma once

#include "base/Callback.h"

#include <string>

/// Lets the game's server wake the device. A port installs it.
class PushService {
public:
    /// None where it is not supported.
    static inline std::unique_ptr<PushService> instance;

    virtual ~PushService() = default;

    /// Asks for the token by which the server reaches this device. Without the player's permission none comes.
    virtual void registerDevice(std::string_view senderID, Callback<const std::string&> token) = 0;
};
