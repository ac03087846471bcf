#pragma once

#include "api/LoginRequest.h"
#include "base/Crypto.h"

/// Logs in by e-mail. The cookies tell the server which captcha picture the player saw.
class LoginAPI : public LoginRequest {
public:
    LoginAPI(const std::string& email, const std::string& password, const std::string& captcha,
             const std::string& serverVersion) :
        LoginRequest("api/user/emaillogin", {{"email", email}, {"password", md5(password)}, {"captcha", captcha}},
                     serverVersion)
    {
        cookies = true;
    }
};
