#pragma once

#include "server/Request.h"

#include <cstdint>
#include <functional>
#include <optional>

struct MHD_Daemon;

/// Listens for requests and has each answered on its connection's own thread, so that an answer may take its time
/// without keeping anybody else waiting.
class HttpServer {
public:
    /// Answers a request. Without a response the line is cut.
    using Handler = std::function<std::optional<Response>(const Request&)>;

    /// Port 0 takes a free one. Throws a DataError when the address cannot be used.
    HttpServer(const std::string& address, std::uint16_t port, Handler handler);

    /// Finishes the requests under way.
    ~HttpServer();

    HttpServer(const HttpServer&) = delete;

    std::uint16_t port() const;

private:
    const Handler _handler;
    MHD_Daemon* _daemon;
};
