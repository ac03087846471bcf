#pragma once

#include "api/LoginRequest.h"

/// Logs in with what a partner's login page has handed over.
class TenlioLoginAPI : public LoginRequest {
public:
    TenlioLoginAPI(const std::string& game, const std::string& sid, const std::string& id, const std::string& website,
                   const std::string& time, const std::string& key, const std::string& serverVersion) :
        LoginRequest("api/user/tenliologin",
                     {{"game", game}, {"sid", sid}, {"id", id}, {"website", website}, {"time", time}, {"key", key}},
                     serverVersion)
    {
    }
};
