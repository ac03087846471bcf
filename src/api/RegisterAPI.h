#pragma once

#include "api/BaseAPI.h"

/// Opens an account. It does not log the player in.
class RegisterAPI : public BaseAPI {
public:
    RegisterAPI(const std::string& email, const std::string& password, const std::string& captcha);
};
