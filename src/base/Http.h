#pragma once

#include "base/Callback.h"
#include "base/Timer.h"

#include <map>
#include <string>

struct HttpRequest {
    std::string address;
    std::map<std::string, std::string> parameters = {}; ///< in the address, or in the body of a POST
    bool post = false;
    bool cookies = false;  ///< takes part in the one cookie jar of the program
    Seconds timeout = 15s; ///< of silence; half of it for the connection
};

struct HttpReply {
    std::string body;
    std::string error; ///< empty when all went well; never holds the address
};

/// Sends a request and calls back once, between two frames and never inside this call. An HTTP error status
/// is an error.
///
///     _load = fetch({.address = base + "captcha/image.php", .cookies = true}, this,
///                   [this](HttpReply& reply) { show(reply); });
///     _load.cut(); // closes it; nothing calls back any more
///
/// A request ends with its owner.
Callback<HttpReply&> fetch(HttpRequest request, Object* owner, std::function<void(HttpReply&)> done);
