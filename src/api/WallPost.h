#pragma once

#include "api/APIRequest.h"
#include "base/Http.h"

/// An invitation to the game on the player's wall at the social network. The setting "socialnetwork" holds the
/// network's address.
class WallPost : public APIRequest {
public:
    void load();

protected:
    explicit WallPost(const std::string& message);

private:
    void receive(const HttpReply& reply);

    HttpRequest _request;
    Callback<HttpReply&> _loading;
};
