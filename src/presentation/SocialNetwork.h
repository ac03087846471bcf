#pragma once

#include "base/Callback.h"

#include <memory>
#include <string>

/// The login that a social network offers on devices that have its program.
class SocialNetwork {
public:
    /// Called once; the error may be empty.
    using Answer = std::function<void(bool success, const std::string& error)>;

    virtual ~SocialNetwork() = default;

    virtual void init(const std::string& appID) = 0;
    virtual void openSession(Answer answer) = 0;
    virtual void reauthorizeSession(const std::string& publishPermission, Answer answer) = 0;
    virtual bool isSessionOpen() const = 0;
    virtual void closeSession() = 0; ///< forgets its token as well
    virtual std::string accessToken() const = 0;

    /// This device's; none where there is no such program.
    static inline std::unique_ptr<SocialNetwork> instance;
};

namespace ArdentideUtil {

/// Logs in at the social network and hands over the access token. What goes wrong is shown to the player, and the
/// second function is called when they have read it.
void processFacebookLogin(Callback<const std::string&> successFunction, Callback<> errorFunction = {});

/// Forgets the signed-in player and their login on this device, without telling the server.
void processFacebookLogout();
}
