#pragma once

#include "api/BaseCheckXTokenAPI.h"

/// Game masters only: begins the account anew. It shows with the next login.
class ResetPlayerAPI : public BaseCheckXTokenAPI {
public:
    ResetPlayerAPI() : BaseCheckXTokenAPI("api/user/playerreset") {}
};
