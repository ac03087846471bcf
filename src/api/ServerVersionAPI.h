#pragma once

#include "api/BaseJSONAPI.h"

/// Asks which version of the game the server expects. A server whose cipher has another key refuses every game, and one
/// that knows other cards all but older games, which learn that there is a new one.
class ServerVersionAPI : public BaseJSONAPI {
public:
    ServerVersionAPI();

    std::string serverCurrentVersion; ///< "1.18"

protected:
    void successHandler(const Value& data) override;
};
