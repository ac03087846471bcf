#include "Siege.h"

#include "base/Crypto.h"
#include "base/Encoding.h"

#include <arpa/inet.h>
#include <chrono>
#include <ctime>
#include <sys/resource.h>
#include <sys/socket.h>
#include <unistd.h>

namespace {
constexpr int machines = 5, lines = machines * 210; // somewhat more than the server takes from each

std::string get(std::string_view path, const Request::Texts& parameters = {})
{
    std::string request = str("GET /", path, '?');
    for (const auto& [name, value] : parameters) request += str(name, '=', toUrlPart(value), '&');
    return request + " HTTP/1.1\r\nHost: tide\r\n\r\n";
}

std::string post(std::string_view path, std::string_view form, std::string_view header = "")
{
    return str("POST /", path, " HTTP/1.1\r\nHost: tide\r\nContent-Type: application/x-www-form-urlencoded\r\n", header,
               "Content-Length: ", form.size(), "\r\n\r\n", form);
}

/// A line from one of some other machines, as the server sees it.
class Line {
public:
    Line(int port, int machine)
    {
        sockaddr_in from{.sin_family = AF_INET}, to{.sin_family = AF_INET, .sin_port = htons(port)};
        inet_pton(AF_INET, str("127.0.0.", 2 + machine).c_str(), &from.sin_addr);
        inet_pton(AF_INET, "127.0.0.1", &to.sin_addr);
        const timeval patience{.tv_sec = 1};
        setsockopt(_socket, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
        setsockopt(_socket, SOL_SOCKET, SO_SNDTIMEO, &patience, sizeof patience);
        // Where the server takes no more lines, the first request on it fails.
        static_cast<void>(bind(_socket, reinterpret_cast<sockaddr*>(&from), sizeof from) == 0 &&
                          connect(_socket, reinterpret_cast<sockaddr*>(&to), sizeof to) == 0);
    }
    ~Line() { close(_socket); }
    Line(const Line&) = delete;

    /// Whether an answer came.
    bool ask(std::string_view request)
    {
        constexpr std::string_view size = "Content-Length: ", end = "\r\n\r\n";
        if (send(_socket, request.data(), request.size(), MSG_NOSIGNAL) != ssize_t(request.size())) return false;
        std::string answer;
        for (char part[4096];;) {
            const auto count = recv(_socket, part, sizeof part, 0);
            if (count <= 0) return false;
            answer.append(part, count);
            const auto body = answer.find(end), length = answer.find(size);
            if (body != std::string::npos && length < body &&
                answer.size() >= body + end.size() + std::stoul(answer.substr(length + size.size())))
                return true;
        }
    }

private:
    const int _socket = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
};
}

std::vector<Attack> attacks(Costs& costs)
{
    constexpr std::size_t operations = 10;
    const auto always = [](const std::string& request) { return [request](int) { return request; }; };
    std::string fields;
    for (int i = 0; fields.size() < 4000; ++i) fields += str('&', i, '=');
    std::vector<Attack> attacks{
        {"made-up logins",
         [](int number) {
             return get("api/user/playerinfo", {{"xtoken", str(number)}});
         }},
        {"logins too long to be one", always(get("api/user/playerinfo", {{"xtoken", std::string(300, 'a')}}))},
        {"an unknown verb", always("PUT / HTTP/1.1\r\nHost: tide\r\n\r\n")},
        {"addresses of many fields", always(get("api/server/version?" + fields.substr(0, 1800)))},
        {"forms of many fields", always(post("api/server/version", fields))},
        {"forms without an end", always(post("pay", std::string(300'000, 'a')))},
        {"guessed passwords",
         [](int number) {
             return post("api/user/emaillogin", str("email=a@b.cd&captcha=tide&password=", md5(str(number))),
                         str("Cookie: captcha=", std::time(nullptr), '-', number, "\r\n"));
         }},
        {"letters", always(get("libs/captcha/image.php"))},
        {"news", always(get("page/notice"))},
        {"a player's page", always(get("player/100001"))},
        {"payments", always(post("pay", "id=1&gems=5"))},
        {"silence", always("G")},
    };
    // Each of two players asks by turns, always for something new.
    const auto ask = [](const std::string& path, const Request::Texts& one, const Request::Texts& other) {
        return [=](int number) {
            auto parameters = number % 2 ? one : other;
            parameters["requestid"] = str(number);
            return get(path, parameters);
        };
    };
    const auto dearest = costs.dearest(operations);
    for (std::size_t i = 0; i < dearest.size(); i += 2)
        attacks.push_back({dearest[i].first, ask(dearest[i].first, dearest[i].second, dearest[i + 1].second)});
    return attacks;
}

Siege::Siege(const Attack& attack, int port)
{
    for (int line = 0; line < lines; ++line)
        _lines.emplace_back(
            [&attack, port, line, this](const std::stop_token& end) { press(attack, port, line, end); });
}

Siege::~Siege()
{
    for (auto& line : _lines) line.request_stop(); // all before the first is waited for
}

void Siege::press(const Attack& attack, int port, int line, const std::stop_token& end)
{
    setpriority(PRIO_PROCESS, gettid(), 10); // as if it came from another machine, whose work costs this one nothing
    for (int number = line; !end.stop_requested();) {
        Line own(port, line % machines);
        for (; !end.stop_requested() && own.ask(attack.next(number)); number += lines) ++_answered;
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
}
