#pragma once

#include "api/BaseCheckXTokenJSONAPI.h"

/// Succeeds when the password opens the duel room.
class CheckPasswordAPI : public BaseCheckXTokenJSONAPI {
public:
    CheckPasswordAPI(const std::string& password, int duelid) :
        BaseCheckXTokenJSONAPI("api/duel/checkpassword", {{"password", password}, {"duelid", std::to_string(duelid)}})
    {
    }
};
