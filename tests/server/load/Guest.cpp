#include "Guest.h"

#include "base/Crypto.h"
#include "base/Number.h"
#include "base/Text.h"
#include "model/EncryptManager.h"

#include <thread>

using namespace std::chrono;

namespace {
constexpr int mostTries = 60;

bool isAnswer(const httplib::Result& reply)
{
    return reply && reply->status == 200 && !reply->body.empty();
}

double since(steady_clock::time_point start)
{
    return duration<double, std::milli>(steady_clock::now() - start).count();
}
}

Guest::Guest(int number, int port, milliseconds pause) :
    _name(str("guest", number)), _pause(pause), _line("127.0.0.1", port), _chance(number + 1)
{
    _line.set_keep_alive(true);
    _line.set_tcp_nodelay(true);
    _line.set_read_timeout(30s);
}

void Guest::rest()
{
    std::this_thread::sleep_for(_pause * std::uniform_real_distribution(0.2, 1.8)(_chance));
}

std::string Guest::ask(const std::string& path, Texts parameters)
{
    rest();
    parameters["xtoken"] = _token;
    parameters["requestid"] = str(_name, '-', ++_requests);
    const httplib::Params query(parameters.begin(), parameters.end());
    for (int attempt = 0; attempt < mostTries; ++attempt) {
        const auto start = steady_clock::now();
        const auto reply = _line.Get("/api/" + path, query, httplib::Headers{});
        if (isAnswer(reply)) {
            times.push_back(since(start));
            if (reply->body.find("\"error\"") != std::string::npos ||
                reply->body.find("\"false\"") != std::string::npos)
                ++refusals;
            return reply->body;
        }
        ++failures;
        std::this_thread::sleep_for(100ms);
    }
    return "";
}

std::string Guest::sendForm(const std::string& path, const Texts& parameters)
{
    const auto picture = _line.Get("/libs/captcha/image.php");
    if (!isAnswer(picture)) return ++failures, "";
    const auto cookie = split(picture->get_header_value("Set-Cookie"), ';').front();
    const auto start = steady_clock::now();
    const auto reply = _line.Post("/api/user/" + path, httplib::Headers{{"Cookie", cookie}},
                                  httplib::Params(parameters.begin(), parameters.end()));
    if (!isAnswer(reply)) return ++failures, "";
    loginTimes.push_back(since(start));
    return reply->body;
}

void Guest::arrive()
{
    const Texts form{{"email", _name + "@tide.example"}, {"password", md5(_name)}, {"captcha", "tide"}};
    sendForm("emailregister", form);
    _token = parseXml(sendForm("emaillogin", form)).child("xtoken").attribute("id");
    ask("user/begining", {{"name", _name}, {"element", "fire"}});
    _coins = toInt(parseXml(ask("user/playerinfo", {})).child("coin").text());
    _line.stop(); // it would be cut while the others arrive
}

void Guest::play()
{
    for (const auto* path :
         {"user/playerinfo", "user/playercards", "user/notification", "games/events", "user/giftlist"})
        ask(path, {});
    const auto partner = parseXml(ask("games/fightingpartner", {})).child("player");
    const auto card = partner.child("card").attribute("player_card_id");
    const auto playing =
        parseXml(ask("games/startlevel", {{"levelid", "45"}, {"followercardid", card}})).child("playing");
    ask("user/notification", {});
    const Value report = Value::Map{{"serial", playing.attribute("serial")}, {"mostcombo", 5}, {"play_turn", 9}};
    const auto victory = parseXml(ask("games/finishlevel", {{"data", EncryptManager::core().encryptUTF(report)}}));
    _coins += toInt(victory.child("coin").text());

    const auto friendId = partner.attribute("id");
    ask("chat", {{"friendid", friendId}});
    ask("chat/say", {{"friendid", friendId}, {"message", "hello"}});
    for (const auto* path : {"friend", "user/playerstat", "website/news", "duel/prizestatus", "duel/weeklyranking"})
        ask(path, {});
}

bool Guest::ownsWhatItWasPromised()
{
    return toInt(parseXml(ask("user/playerinfo", {})).child("coin").text()) == _coins;
}
