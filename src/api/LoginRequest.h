#pragma once

#include "api/BaseAPI.h"
#include "model/UserData.h"

/// What the ways to log in have in common: the device tells about itself, and the answer is a player's login.
class LoginRequest : public BaseAPI {
public:
    Ref<UserData> ud; ///< who has logged in

protected:
    LoginRequest(std::string path, Parameters uv, const std::string& serverVersion);

    void successHandler(const XmlNode& reply) override;
};
