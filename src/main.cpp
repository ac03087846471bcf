#include "base/Settings.h"
#include "base/Trace.h"
#include "driver/Script.h"
#include "gallery/Gallery.h"
#include "menu/Menu.h"
#include "shell/K73_ARDENTIDE.h"
#include "shell/LocalServer.h"
#include "webview/GtkWebView.h"

#include <optional>

int main(int count, char** arguments)
{
    try {
        settings::readArguments(count, arguments);
        std::optional<Script> script;
        if (const auto path = settings::text("script"); !path.empty()) script.emplace(path);

        int width = 640, height = 960;
        if (const auto size = settings::text("size");
            !size.empty() && std::sscanf(size.c_str(), "%dx%d", &width, &height) != 2)
            throw std::runtime_error("--size " + size + ": sizes look like 640x960");
        Application application("Ardent Tide", width, height);
        installGtkWebView(application.window().handle());

        Ref<LocalServer> server;
        if (const auto page = settings::text("gallery"); !page.empty()) {
            Stage::game()->addChild(make<Gallery>(page));
        }
        else {
            if (settings::text("server").empty()) {
                server = make<LocalServer>();
                settings::set("server", server->address());
            }
            addMenu();
            Stage::native()->addChild(make<K73_ARDENTIDE>());
        }
        if (script) return script->play(application) ? 0 : 1;
        application.run();
        return 0;
    }
    catch (const std::exception& error) {
        trace("Ardent Tide cannot start: ", error.what());
        return 2;
    }
}
