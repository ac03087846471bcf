#include "server/HttpServer.h"

#include "base/DataError.h"
#include "base/Encoding.h"
#include "base/Text.h"
#include "base/Trace.h"
#include "server/Lines.h"

#include <algorithm>
#include <thread>

#include <arpa/inet.h>
#include <microhttpd.h>
#include <sys/resource.h>

namespace {
constexpr std::size_t longestRequest = 32 << 10; // a duel's turns and receipts travel in the address
constexpr std::size_t longestForm = 4 << 10;
constexpr auto mostFields = 50; // of an address, its cookies and a form; no game sends half as many
constexpr std::chrono::milliseconds pauseAfterNonsense{200};
constexpr unsigned idleSeconds = 30;
constexpr std::chrono::seconds patience{60}; // for all of a request, with the pause before it, or all of an answer
constexpr unsigned mostConnections = 4000;
constexpr unsigned otherFiles = 100;
constexpr std::size_t threadStack = 2 << 20; // replies and reports may be nested
}

struct HttpServer::Service {
    explicit Service(Handler handler) : handler(std::move(handler)) {}

    /// Nothing may be thrown through the library that calls.
    std::optional<Response> answer(int socket, const Request& request)
    {
        lines.work(socket);
        std::optional response{Response{.body = "", .status = MHD_HTTP_INTERNAL_SERVER_ERROR}};
        try {
            response = handler(request);
        }
        catch (const std::exception& problem) {
            trace("No page for ", request.path, ": ", problem.what());
        }
        catch (...) {
            trace("No page for ", request.path);
        }
        lines.await(socket);
        return response;
    }

    const Handler handler;
    Lines lines{patience};
};

namespace {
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

int socketOf(MHD_Connection* connection)
{
    return MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CONNECTION_FD)->connect_fd;
}

std::string clientOf(MHD_Connection* connection)
{
    const auto* const address = MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CLIENT_ADDRESS)->client_addr;
    char text[INET_ADDRSTRLEN];
    return inet_ntop(AF_INET, &reinterpret_cast<const sockaddr_in*>(address)->sin_addr, text, sizeof text);
}

MHD_Result receive(void* service, MHD_Connection* connection, const char* path, const char* method, const char*,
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
    const auto fields = MHD_get_connection_values_n(connection, MHD_ValueKind(MHD_GET_ARGUMENT_KIND | MHD_COOKIE_KIND),
                                                    nullptr, nullptr) +
                        std::ranges::count(arrival.form, '&');
    const int refusal = verb != "GET" && verb != "POST"          ? MHD_HTTP_METHOD_NOT_ALLOWED
                        : arrival.tooLong || fields > mostFields ? MHD_HTTP_CONTENT_TOO_LARGE
                                                                 : 0;
    if (refusal != 0) {
        std::this_thread::sleep_for(pauseAfterNonsense); // or a flood of it would keep the server busy
        return send(connection, {.body = "", .status = refusal});
    }
    Request request{.path = path + (*path == '/'), .from = clientOf(connection), .post = verb == "POST"};
    if (const char* host = MHD_lookup_connection_value(connection, MHD_HEADER_KIND, "Host")) request.host = host;
    MHD_get_connection_values_n(connection, MHD_GET_ARGUMENT_KIND, collect, &request.parameters);
    MHD_get_connection_values_n(connection, MHD_COOKIE_KIND, collect, &request.cookies);
    if (request.post) readForm(arrival.form, request.parameters);

    const auto response = static_cast<HttpServer::Service*>(service)->answer(socketOf(connection), request);
    return response ? send(connection, *response) : MHD_NO;
}

void finish(void* service, MHD_Connection* connection, void** state, MHD_RequestTerminationCode)
{
    delete static_cast<Arrival*>(*state);
    static_cast<HttpServer::Service*>(service)->lines.await(socketOf(connection));
}

void notice(void* service, MHD_Connection* connection, void**, MHD_ConnectionNotificationCode event)
{
    auto& lines = static_cast<HttpServer::Service*>(service)->lines;
    if (event == MHD_CONNECTION_NOTIFY_STARTED)
        lines.await(socketOf(connection));
    else
        lines.close(socketOf(connection));
}

/// Each connection takes a file, and a server without one left would try in vain to accept the next. Returns how many
/// connections there is room for.
unsigned makeRoom()
{
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = std::max(files.rlim_cur, std::min<rlim_t>(files.rlim_max, mostConnections + otherFiles));
    setrlimit(RLIMIT_NOFILE, &files);
    return static_cast<unsigned>(std::min<rlim_t>(files.rlim_cur - otherFiles, mostConnections));
}
}

HttpServer::HttpServer(const Address& address, Handler handler) :
    _service(std::make_unique<Service>(std::move(handler)))
{
    const auto& [host, port, linesPerHost] = address;
    sockaddr_in place{.sin_family = AF_INET, .sin_port = htons(port)};
    if (inet_pton(AF_INET, host.c_str(), &place.sin_addr) != 1) throw DataError(host, "not an address");
    const unsigned room = makeRoom();
    _daemon = MHD_start_daemon(MHD_USE_THREAD_PER_CONNECTION | MHD_USE_INTERNAL_POLLING_THREAD | MHD_USE_POLL, port,
                               nullptr, nullptr, receive, _service.get(), MHD_OPTION_SOCK_ADDR,
                               reinterpret_cast<sockaddr*>(&place), MHD_OPTION_CONNECTION_MEMORY_LIMIT, longestRequest,
                               MHD_OPTION_CONNECTION_TIMEOUT, idleSeconds, MHD_OPTION_CONNECTION_LIMIT, room,
                               MHD_OPTION_PER_IP_CONNECTION_LIMIT, linesPerHost, MHD_OPTION_LISTEN_BACKLOG_SIZE, room,
                               MHD_OPTION_THREAD_STACK_SIZE, threadStack, MHD_OPTION_NOTIFY_COMPLETED, finish,
                               _service.get(), MHD_OPTION_NOTIFY_CONNECTION, notice, _service.get(), MHD_OPTION_END);
    if (!_daemon) throw DataError(str(host, ":", port), "cannot be listened on; is another server running there?");
}

HttpServer::~HttpServer()
{
    MHD_stop_daemon(_daemon);
}

std::uint16_t HttpServer::port() const
{
    return MHD_get_daemon_info(_daemon, MHD_DAEMON_INFO_BIND_PORT)->port;
}
