#include "shell/K73_ARDENTIDE.h"

#include "base/Settings.h"
#include "base/Trace.h"
#include "base/WallClock.h"
#include "kit/UIDebugger.h"
#include "model/ApplicationCommands.h"
#include "model/ArdentideSetting.h"
#include "model/InAppProductId.h"
#include "presentation/Preloader.h"
#include "shell/ArdentideAppDelegate.h"
#include "shell/GoogleAnalyticsManager.h"

#include <SDL_platform.h>

namespace {
/// "android", "ios" or "unknown"
std::string platform()
{
    const std::string reported = SDL_GetPlatform();
    const auto name = settings::text("platform", reported == "Android" ? "android" : reported == "iOS" ? "ios" : "");
    return name == "android" || name == "ios" ? name : "unknown";
}

void printError(const APIErrorLogCommand& error)
{
    const std::string line(29, '#');
    for (const std::string& text : {"[ERROR] " + error.errorMessage, line, error.data, line, std::string()})
        trace(text);
}
}

K73_ARDENTIDE::K73_ARDENTIDE() : UIKitApplicationMain(make<Preloader>())
{
    ArdentideSetting::SetupArdentideSetting(settings::text("zone"));
    ArdentideSetting::DeviceOS = platform();
    ArdentideSetting::isAndroid = ArdentideSetting::DeviceOS == "android";
    InAppProductId::setupProductId(ArdentideSetting::SERVER_ZONE);
    if (ArdentideSetting::isDebug) {
        bind<APIErrorLogCommand>(this, [](APIErrorLogCommand& error) { printError(error); });
        UIDebugger::showDebugger();
    }
    GoogleAnalyticsManager::core().TrackEvent("app", "open", str(wallClock::milliseconds()), true);
}

void K73_ARDENTIDE::startApplication()
{
    startDelegate<ArdentideAppDelegate>();
}
