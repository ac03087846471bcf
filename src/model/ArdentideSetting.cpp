#include "model/ArdentideSetting.h"

#include "base/Settings.h"
#include "model/TableReader.h"
#include "model/Tables.h"

#include <algorithm>

namespace {
/// Where the path of an address begins.
std::size_t pathOf(const std::string& address)
{
    return std::min(address.find('/', address.find("://") + 3), address.size());
}

/// An address as browsers tell it, without a slash at its end. Otherwise the game would not know the page again on
/// which a partner's login ends.
std::string asBrowsersTell(std::string address)
{
    if (address.find("://") == std::string::npos) address.insert(0, "http://");
    std::string host = address.substr(0, pathOf(address));
    const std::string path = address.substr(host.size());
    std::ranges::transform(host, host.begin(), [](unsigned char c) { return std::tolower(c); });
    const std::string_view usualPort = host.starts_with("https:") ? ":443" : ":80";
    if (host.ends_with(usualPort)) host.resize(host.size() - usualPort.size());
    return host + path.substr(0, path.find_last_not_of('/') + 1);
}

// The address, on the server that this installation uses instead, if it does.
std::string here(const std::string& address)
{
    const auto server = settings::text("server");
    return server.empty() ? address : asBrowsersTell(server) + address.substr(pathOf(address));
}

struct Edition {
    std::string zone, bundleID, baseURL, playStoreURL, appStoreURL;
};

/// The edition of this name, or the default one, which comes first in the table.
Edition edition(std::string_view server_zone)
{
    Edition found;
    for (TableReader row(tables::editions); row.next();) {
        const auto zone = row.text();
        if (zone.empty() || zone == server_zone)
            found = {std::string(zone), std::string(row.text()), here(row.text()), here(row.text()), here(row.text())};
    }
    return found;
}
}

void ArdentideSetting::SetupArdentideSetting(std::string_view server_zone)
{
    const Edition chosen = edition(server_zone);
    SERVER_ZONE = chosen.zone;
    bundleID = chosen.bundleID;
    baseURL = chosen.baseURL;
    playStoreURL = chosen.playStoreURL;
    appStoreURL = chosen.appStoreURL;
    cmsURL = baseURL + "pictures/";
    pictureURL = baseURL + "assets/game/pictures/";
    noticeURL = baseURL + "page/notice";
}

std::string ArdentideSetting::baseURLOf(std::string_view server_zone)
{
    return edition(server_zone).baseURL;
}
