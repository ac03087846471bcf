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
}

void ArdentideSetting::SetupArdentideSetting(std::string_view server_zone)
{
    // The default edition comes first in the table.
    for (TableReader row(tables::editions); row.next();) {
        const auto zone = row.text();
        if (!zone.empty() && zone != server_zone) continue;
        SERVER_ZONE = zone;
        bundleID = row.text();
        baseURL = here(row.text());
        playStoreURL = here(row.text());
        appStoreURL = here(row.text());
    }
    cmsURL = baseURL + "pictures/";
    pictureURL = baseURL + "assets/game/pictures/";
    noticeURL = baseURL + "page/notice";
}
