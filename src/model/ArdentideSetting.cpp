#include "model/ArdentideSetting.h"

#include "base/Settings.h"
#include "model/TableReader.h"
#include "model/Tables.h"

namespace {
// The address, on the server that this installation uses instead, if it does.
std::string here(const std::string& address)
{
    const auto server = settings::text("server");
    if (server.empty()) return address;
    const auto path = address.find('/', address.find("://") + 3);
    return server.substr(0, server.find_last_not_of('/') + 1) + address.substr(path);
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
