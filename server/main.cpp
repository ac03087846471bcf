#include "base/Memory.h"
#include "base/Settings.h"
#include "base/Text.h"
#include "server/GameServer.h"

#include <charconv>
#include <csignal>
#include <iostream>
#include <limits>
#include <stdexcept>
#include <thread>
#include <unistd.h>

namespace {
const std::vector<settings::StartOption> options{
    {"port 8080", "where to listen; a free port without it"},
    {"address 127.0.0.1", "0.0.0.0 lets other machines join"},
    {"lines 200", "how many lines one machine may hold open"},
    {"pace 50", "how much one player may ask for in a second; with trials as much as they like"},
    {"home FOLDER", "where accounts and key are kept"},
    {"assets FOLDER", "other pictures, sounds and words"},
    {"attended", "ends when its standard input closes, and so with the game that started it"},
    {"gamemaster a@b.cd", "makes a game master of the account that has this e-mail already"},
    {"trials", "lets tests disturb the server (server/Trials.h) and win battles in stepped time"},
    {"captcha ABC", "shows these letters in every captcha, for tests"},
    {"socialtoken TOKEN", "lets whoever has it in, as if a social network had, for tests"},
};

/// A setting that has to be a whole number.
unsigned number(const std::string& name, unsigned missing)
{
    const auto text = settings::text(name);
    if (text.empty()) return missing;
    unsigned number = 0;
    const auto [read, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || *read != '\0') throw std::runtime_error(str("--", name, ' ', text, ": not a number"));
    return number;
}
}

/// The game's server. The first line that it writes is its address.
int main(int count, char** arguments)
try {
    keepMemorySmall();
    settings::takeOptions(options);
    settings::readArguments(count, arguments);
    if (!settings::text("help").empty()) {
        std::cout << settings::help();
        return 0;
    }
    const auto port = number("port", 0);
    if (port > 0xFFFF) throw std::runtime_error("--port: there is no such port");
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr); // for all threads: only the wait below takes them

    settings::colorList(); // refuses a damaged key before anybody plays
    const auto host = settings::text("address", "127.0.0.1");
    const bool trials = settings::text("trials") == "true";
    const GameServer server(
        {.store = settings::home() / "server.db",
         .assets = settings::asset("."),
         .captcha = settings::text("captcha"),
         .gameMaster = settings::text("gamemaster"),
         .socialToken = settings::text("socialtoken"),
         .pace = static_cast<int>(number("pace", trials ? 0 : 50)),
         .stepped = trials},
        {.host = host, .port = static_cast<std::uint16_t>(port), .linesPerHost = number("lines", 200)}, trials);
    std::cout << "http://" << host << ':' << server.port() << '/' << std::endl;
    if (settings::text("attended") == "true")
        std::thread([] {
            std::cin.ignore(std::numeric_limits<std::streamsize>::max());
            kill(getpid(), SIGTERM);
        }).detach();
    int signal = 0;
    sigwait(&ends, &signal);
}
catch (const std::exception& problem) {
    std::cerr << "ardenttide-server: " << problem.what() << '\n';
    return 1;
}
