#pragma once

#include "api/BaseJSONAPI.h"

/// Asks which version of the game the server expects.
class ServerVersionAPI : public BaseJSONAPI {
public:
    ServerVersionAPI() : BaseJSONAPI("api/server/version") {}

    std::string serverCurrentVersion; ///< "1.18"

protected:
    void successHandler(const Value& data) override;
};
