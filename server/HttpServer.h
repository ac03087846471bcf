#pragma once

#include "server/Request.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>

struct MHD_Daemon;

/// Listens for requests and has each answered on its connection's own thread, so that an answer may take its time
/// without keeping anybody else waiting.
class HttpServer {
public:
    /// Answers a request. Without a response the line is cut.
    using Handler = std::function<std::optional<Response>(const Request&)>;

    struct Address {
        std::string host = "127.0.0.1";
        std::uint16_t port = 0;      ///< 0 for a free one
        unsigned linesPerHost = 200; ///< so that no other machine can take all places
    };

    /// Throws a DataError when the address cannot be used.
    HttpServer(const Address& address, Handler handler);

    /// Finishes the requests under way.
    ~HttpServer();

    HttpServer(const HttpServer&) = delete;

    std::uint16_t port() const;

    struct Service; ///< what the library's threads share

private:
    const std::unique_ptr<Service> _service;
    MHD_Daemon* _daemon;
};
