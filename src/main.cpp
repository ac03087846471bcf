#include "base/Memory.h"
#include "base/Settings.h"
#include "base/Trace.h"
#include "battle/Battle.h"
#include "driver/Script.h"
#include "gallery/Gallery.h"
#include "menu/Menu.h"
#include "model/EncryptManager.h"
#include "shell/K73_ARDENTIDE.h"
#include "shell/LocalServer.h"
#include "webview/GtkWebView.h"

#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <optional>
#include <stdexcept>
#include <unistd.h>

namespace {
const std::vector<settings::StartOption> options{
    {"size 480x800", "the window"},
    {"server http://HOST:PORT/", "joins another game server, in place of one of its own"},
    {"home FOLDER", "another installation, with accounts of its own"},
    {"zone asia", "another edition", {"qex", "ironvale", "asia", "cambodia", "test"}},
    {"platform android", "as on a phone", {"android", "ios"}},
    {"assets FOLDER", "other pictures, sounds and words"},
    {"gallery PAGE", "shows the components in place of the game"},
    {"script FILE", "plays what a file says; see tests/drive"},
    {"captcha ABC", "shows these letters in every captcha, for tests"},
    {"gamemaster a@b.cd", "makes a game master of the account that has this e-mail already"},
    {"socialtoken TOKEN", "signs in with this token of a social network, for tests"},
    {"socialnetwork ADDRESS", "where posts to the player's wall go"},
    {"teststore lose",
     "what goes wrong in the test store",
     {"refuse", "delay", "repeat", "lose", "start", "setup", "products", "restore", "consume", "missing"}},
    {"trials", "lets scripts disturb the game's server"},
    {"own-home", ""}, // these follow a script over its restarts
    {"line", ""},
    {"clock", ""},
};

std::pair<int, int> windowSize()
{
    int width = 640, height = 960;
    char more;
    if (const auto size = settings::text("size");
        !size.empty() && (std::sscanf(size.c_str(), "%dx%d%c", &width, &height, &more) != 2 || width < 1 || height < 1))
        throw std::runtime_error("--size " + size + ": sizes look like 640x960");
    return {width, height};
}

/// Runs the game, or plays its script. Returns whether all went well.
bool run(Script* script)
{
    const auto [width, height] = windowSize();
    if (const auto fonts = settings::asset("fonts"); !std::filesystem::exists(fonts))
        throw std::runtime_error(fonts.string() + " is missing; ./play makes it");
    Application application("Ardent Tide", width, height);
    installGtkWebView(application.window().handle());

    Ref<LocalServer> server;
    if (const auto page = settings::text("gallery"); !page.empty()) {
        Stage::game()->addChild(make<Gallery>(page == "true" ? "" : page));
    }
    else {
        EncryptManager::core(); // refuses a damaged key before anybody plays
        if (settings::text("server").empty()) {
            server = make<LocalServer>([&application] { application.frame(0s); });
            settings::set("server", server->address());
        }
        addBattle();
        addMenu();
        Stage::native()->addChild(make<K73_ARDENTIDE>());
    }
    if (script) return script->play(application);
    application.run();
    return true;
}
}

int main(int count, char** arguments)
{
    keepMemorySmall();
    try {
        settings::takeOptions(options);
        settings::readArguments(count, arguments);
        if (!settings::text("help").empty()) {
            std::cout << settings::help();
            return 0;
        }
        std::optional<Script> script;
        if (const auto path = settings::text("script"); !path.empty()) {
            script.emplace(path);
            if (!std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY")) setenv("SDL_VIDEODRIVER", "offscreen", 0);
        }
        const bool good = run(script ? &*script : nullptr);
        if (script && script->restarts()) script->startAgain();
        return good ? 0 : 1;
    }
    catch (const std::exception& error) {
        trace("Ardent Tide cannot start: ", error.what());
        return 2;
    }
}
