#include "display/Device.h"

#include <SDL.h>

#include <cstdlib>

Device& Device::instance()
{
    static auto* device = new Device; // outlives every listener
    return *device;
}

bool Device::openAddress(const std::string& address)
{
    const char* desktop = SDL_GetCurrentVideoDriver();
    if (!desktop || std::string_view(desktop) == "offscreen") return false;
    // What opens it doesn't say whether it could.
    const char* hasBrowser = "test -n \"$BROWSER$(xdg-mime query default x-scheme-handler/http 2>/dev/null)\"";
    return SDL_OpenURL(address.c_str()) == 0 && std::system(hasBrowser) == 0;
}

void Device::keepAwake(bool value)
{
    value ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}
