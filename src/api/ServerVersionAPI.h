#pragma once

#include "api/BaseJSONAPI.h"

/// Asks which version of the game the server expects. A server that knows other cards, or whose cipher has another key,
/// refuses to play at all.
class ServerVersionAPI : public BaseJSONAPI {
public:
    ServerVersionAPI();

    std::string serverCurrentVersion; ///< "1.18"

protected:
    void successHandler(const Value& data) override;
};
