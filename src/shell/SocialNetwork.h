#pragma once

#include "base/Callback.h"

#include <string>

/// The sign-in of the social network, on devices that have one. A port installs it.
class SocialNetwork {
public:
    /// None where it is not supported.
    static inline std::unique_ptr<SocialNetwork> instance;

    virtual ~SocialNetwork() = default;

    struct Answer {
        bool success = false;
        std::string error;
    };
    using Done = Callback<const Answer&>;

    virtual void openSession(std::string_view appID, Done done) = 0;
    virtual void allowPublishing(std::string_view permission, Done done) = 0;
    virtual std::string accessToken() const = 0;

    /// Ends the session, if there is one, and forgets its token.
    virtual void close() = 0;
};

namespace ArdentideUtil {
/// Signs in with the social network and hands over its token. What goes wrong is told to the player first; the error
/// function is called when they have read it.
void processFacebookLogin(Callback<const std::string&> successFunction, Callback<> errorFunction = {});

/// Ends the player's login on this device. The server hears nothing of it.
void processFacebookLogout();
}
