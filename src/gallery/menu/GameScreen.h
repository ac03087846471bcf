#pragma once

#include "gallery/GalleryPage.h"
#include "presentation/SettingCalloutViewController.h"

namespace gallery {
/// Lays a layer over the whole gallery that is placed like the running game's screens, for as long as the page is open.
/// It presents popups.
SettingCalloutViewController* gameScreen(Container& page);

/// Signs in a player with nothing to spend, so that no server is asked.
void signIn();

/// Shows a list of buttons over the world map.
void buttons(Container& page, std::vector<std::pair<std::string, std::function<void()>>> buttons);
}
