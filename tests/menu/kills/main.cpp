#include "base/Child.h"
#include "base/Number.h"
#include "base/Random.h"
#include "base/Settings.h"
#include "base/Store.h"
#include "base/TestHome.h"
#include "base/Text.h"
#include "base/Xml.h"
#include "model/EncryptManager.h"
#include "server/House.h"
#include "server/rules/Accounts.h"

#include <httplib.h>
#include <iostream>
#include <thread>

// Kills the game again and again while a player buys gems, at any moment between the charge and the credit. What the
// store has charged and what the player got must be the same in the end.

using namespace std::chrono_literals;

namespace {
/// Where a kill has left the purchase.
enum class Left { nothing, charged, kept, credited };
constexpr std::array names{"after the end of a purchase", "charged, not on the device yet",
                           "on the device, not credited yet", "credited, not closed yet"};

class Trial {
public:
    Trial()
    {
        _line.Get(str("/api/user/begining?name=Marla_7&element=water&xtoken=", _token));
        Store::open("qzlogin").set("xtoken", _token);
        Store::open("qzlogin").flush();
        look();
    }

    /// Starts the game, and kills it some time after the store has charged something.
    Left kill()
    {
        const bool buys = isSettled() && !_asked;
        const int longest = buys ? 200 : 1000; // milliseconds; what is left gets the time to come to its end
        _line.Get("/trial?path=api/shop/sendTransaction&delay=100");
        Child game = play(buys ? "buygems" : "receivegems");
        for (auto line = game.readLine(); line != "Shop"; line = game.readLine())
            if (!line) throw std::runtime_error("the game ended before the purchase");
        while (buys && charged() == _sold) std::this_thread::sleep_for(1ms);
        std::this_thread::sleep_for(chance::below(longest) * 1ms);
        game.kill();
        look();
        return _left;
    }

    /// Lets the game come to the end of what it does.
    void finish(const std::string& script)
    {
        Child game = play(script);
        while (game.readLine()) {
        }
        look();
    }

    bool isSettled() const { return _left == Left::nothing && received() == _sold; }
    int received() const { return _gems - *_start; }
    int sold() const { return _sold; }

private:
    std::string readAddress()
    {
        const auto address = _server.readLine();
        return address ? *address : throw std::runtime_error("the server does not start");
    }

    Child play(const std::string& script) const
    {
        return Child({GAME_PROGRAM, "--script", str(SCRIPTS, "/parts/", script, ".script"), "--home",
                      _home.path.string(), "--server", _address, "--teststore", "delay"});
    }

    /// Makes a player who is past the tutorial, and returns the login.
    std::string signUp() const
    {
        EncryptManager::core(); // makes the key for game and server
        House house({.store = _home.path / "server.db"});
        const auto token = accounts::signInKnown(house.db, "Marla").token;
        Transaction transaction(house.db);
        house.db.run("UPDATE player SET level = 9 WHERE NOT computer");
        transaction.commit();
        return token;
    }

    /// All gems that the store has sold, by its books.
    static int charged()
    {
        Store::closeAll();
        return Store::open("teststore").get("sold").toInt();
    }

    /// Compares the store's books, the device and the player's account.
    void look()
    {
        _sold = charged();
        const auto reply = _line.Get("/api/user/playerinfo?xtoken=" + _token);
        if (!reply) throw std::runtime_error("the server does not answer");
        const auto info = parseXml(reply->body);
        _gems = toInt(info.child("gem").text());
        if (!_start) _start = _gems;
        const Value& books = Store::open("teststore").get("open");
        const Store& queue = Store::open("queueproduct" + info.child("id").text());
        _asked = queue.get("askedStore").toBool();
        const bool isOpen = !books.toList().empty(), isKept = !queue.get("queFinishProducts").isNone();
        _left = received() == _sold ? (isOpen || isKept ? Left::credited : Left::nothing)
                : isKept            ? Left::kept
                                    : Left::charged;
        if (received() > _sold) throw std::runtime_error("a purchase was credited twice");
        if (received() < _sold && !isOpen) throw std::runtime_error("a purchase was closed without a credit");
        Store::closeAll();
    }

    const TestHome _home;
    const std::string _token = signUp();
    Child _server{{SERVER_PROGRAM, "--home", _home.path.string(), "--trials"}};
    std::string _address = readAddress();
    httplib::Client _line{_address.substr(0, _address.size() - 1)};
    std::optional<int> _start; ///< gems of a new player
    int _gems = 0, _sold = 0;
    bool _asked = false; ///< the store was asked to sell, and the game doesn't know the answer
    Left _left = Left::nothing;
};
}

int main(int count, char** arguments)
try {
    settings::takeOptions({{"kills 300", "how often, in the middle of a purchase"}});
    settings::readArguments(count, arguments);
    const int kills = toInt(settings::text("kills", "300"));
    Trial trial;
    std::array<int, names.size()> left{};
    for (int hits = 0; hits < kills;) {
        const Left where = trial.kill();
        ++left[int(where)];
        hits += where != Left::nothing;
    }
    for (std::size_t i = 0; i < names.size(); ++i) std::cout << left[i] << " × " << names[i] << '\n';

    if (!trial.isSettled()) trial.finish("receivegems");
    const int before = trial.received();
    trial.finish("buygems");
    std::cout << trial.sold() << " gems were charged, " << trial.received() << " received\n";
    return trial.isSettled() && trial.received() == before + 5 ? 0 : 1;
}
catch (const std::exception& problem) {
    std::cerr << problem.what() << '\n';
    return 2;
}
