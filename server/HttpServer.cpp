#include "server/HttpServer.h"

#include "base/DataError.h"
#include "base/Encoding.h"
#include "base/Text.h"
#include "base/Trace.h"

#include <arpa/inet.h>
#include <microhttpd.h>

namespace {
constexpr std::size_t longestRequest = 256 << 10; // a duel's turns and receipts travel in the address
constexpr std::size_t longestForm = 64 << 10;
constexpr unsigned idleSeconds = 30;
constexpr unsigned mostConnections = 2000;
constexpr std::size_t threadStack = 512 << 10;

/// A request whose form is still arriving.
struct Arrival {
    std::string form;
    bool tooLong = false;
};

MHD_Result collect(void* texts, MHD_ValueKind, const char* key, std::size_t keySize, const char* value,
                   std::size_t size)
{
    static_cast<Request::Texts*>(texts)->emplace(std::string(key, keySize), value ? std::string(value, size) : "");
    return MHD_YES;
}

void readForm(std::string_view form, Request::Texts& parameters)
{
    for (const auto& field : split(form, '&')) {
        const auto equals = std::min(field.find('='), field.size());
        const auto value = std::string_view(field).substr(std::min(equals + 1, field.size()));
        parameters.emplace(parseUrlPart(field.substr(0, equals)), parseUrlPart(value));
    }
}

MHD_Result send(MHD_Connection* connection, const Response& response)
{
    auto* const message = MHD_create_response_from_buffer(response.body.size(), const_cast<char*>(response.body.data()),
                                                          MHD_RESPMEM_MUST_COPY);
    const auto header = [message](const char* name, const std::string& value) {
        if (!value.empty()) MHD_add_response_header(message, name, value.c_str());
    };
    header("Content-Type", response.type);
    header("Location", response.location);
    header("X-Content-Type-Options", "nosniff");
    header("Cache-Control", response.type == "image/jpeg" ? "max-age=3600" : "no-store");
    if (!response.cookie.empty()) header("Set-Cookie", response.cookie + "; Path=/; HttpOnly; SameSite=Lax");
    const auto result = MHD_queue_response(connection, response.status, message);
    MHD_destroy_response(message);
    return result;
}

/// Nothing may be thrown through the library that calls.
std::optional<Response> answer(const HttpServer::Handler& handler, const Request& request)
{
    try {
        return handler(request);
    }
    catch (...) {
        trace("No page for ", request.path);
        return Response{.body = "", .status = MHD_HTTP_INTERNAL_SERVER_ERROR};
    }
}

MHD_Result receive(void* handler, MHD_Connection* connection, const char* path, const char* method, const char*,
                   const char* data, std::size_t* size, void** state)
{
    if (!*state) {
        *state = new Arrival;
        return MHD_YES;
    }
    auto& arrival = *static_cast<Arrival*>(*state);
    if (*size > 0) {
        arrival.tooLong = arrival.tooLong || arrival.form.size() + *size > longestForm;
        if (!arrival.tooLong) arrival.form.append(data, *size);
        *size = 0;
        return MHD_YES;
    }

    const std::string_view verb = method;
    if (verb != "GET" && verb != "POST") return send(connection, {.body = "", .status = MHD_HTTP_METHOD_NOT_ALLOWED});
    if (arrival.tooLong) return send(connection, {.body = "", .status = MHD_HTTP_CONTENT_TOO_LARGE});
    Request request{.path = path + (*path == '/'), .post = verb == "POST"};
    if (const char* host = MHD_lookup_connection_value(connection, MHD_HEADER_KIND, "Host")) request.host = host;
    MHD_get_connection_values_n(connection, MHD_GET_ARGUMENT_KIND, collect, &request.parameters);
    MHD_get_connection_values_n(connection, MHD_COOKIE_KIND, collect, &request.cookies);
    if (request.post) readForm(arrival.form, request.parameters);

    const auto response = answer(*static_cast<const HttpServer::Handler*>(handler), request);
    return response ? send(connection, *response) : MHD_NO;
}

void forget(void*, MHD_Connection*, void** state, MHD_RequestTerminationCode)
{
    delete static_cast<Arrival*>(*state);
}
}

HttpServer::HttpServer(const std::string& address, std::uint16_t port, Handler handler) : _handler(std::move(handler))
{
    sockaddr_in place{.sin_family = AF_INET, .sin_port = htons(port)};
    if (inet_pton(AF_INET, address.c_str(), &place.sin_addr) != 1) throw DataError(address, "not an address");
    _daemon = MHD_start_daemon(MHD_USE_THREAD_PER_CONNECTION | MHD_USE_INTERNAL_POLLING_THREAD | MHD_USE_POLL, port,
                               nullptr, nullptr, receive, const_cast<Handler*>(&_handler), MHD_OPTION_SOCK_ADDR,
                               reinterpret_cast<sockaddr*>(&place), MHD_OPTION_CONNECTION_MEMORY_LIMIT, longestRequest,
                               MHD_OPTION_CONNECTION_TIMEOUT, idleSeconds, MHD_OPTION_CONNECTION_LIMIT, mostConnections,
                               MHD_OPTION_LISTEN_BACKLOG_SIZE, mostConnections, MHD_OPTION_THREAD_STACK_SIZE,
                               threadStack, MHD_OPTION_NOTIFY_COMPLETED, forget, nullptr, MHD_OPTION_END);
    if (!_daemon) throw DataError(str(address, ":", port), "cannot be listened on; is another server running there?");
}

HttpServer::~HttpServer()
{
    MHD_stop_daemon(_daemon);
}

std::uint16_t HttpServer::port() const
{
    return MHD_get_daemon_info(_daemon, MHD_DAEMON_INFO_BIND_PORT)->port;
}
