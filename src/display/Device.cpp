#include "display/Device.h"

#include <SDL.h>

Device& Device::instance()
{
    static auto* device = new Device; // outlives every listener
    return *device;
}

void Device::openAddress(const std::string& address)
{
    const char* desktop = SDL_GetCurrentVideoDriver();
    if (desktop && std::string_view(desktop) != "offscreen") SDL_OpenURL(address.c_str());
}

void Device::keepAwake()
{
    SDL_DisableScreenSaver();
}
