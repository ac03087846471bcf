#pragma once

#include "api/LoginRequest.h"

/// Logs in with the player's token from the social network.
class LoginFacebookAPI : public LoginRequest {
public:
    LoginFacebookAPI(const std::string& accessToken, const std::string& currentServerVersion) :
        LoginRequest("api/user/facebooklogin", {{"access_token", accessToken}}, currentServerVersion)
    {
    }

protected:
    void successHandler(const XmlNode& reply) override
    {
        LoginRequest::successHandler(reply);
        ud->accessToken = uv["access_token"];
        ud->loginType = UserData::LOGIN_FACEBOOK;
    }
};
