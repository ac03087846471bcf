#include "server/PartnerKey.h"

#include "base/Encoding.h"
#include "base/Number.h"
#include "base/Text.h"
#include "base/WallClock.h"

namespace {
constexpr std::int64_t lifetime = 10 * 60;
}

namespace partnerKey {

std::string callback(const Seal& seal, const std::string& game, const std::string& id)
{
    const std::string sid = "1", website = "ardenttide", time = str(wallClock::seconds());
    return str("/api/user/tenliologincallback?game=", toUrlPart(game), "&sid=", sid, "&id=", toUrlPart(id),
               "&website=", website, "&time=", time, "&key=", seal.of({"login", game, sid, id, website, time}));
}

bool fits(const Seal& seal, const Request& request)
{
    const auto& time = request.text("time");
    const auto age = static_cast<double>(wallClock::seconds()) - toNumber(time);
    return age >= 0 && age <= lifetime &&
           seal.fits(
               {"login", request.text("game"), request.text("sid"), request.text("id"), request.text("website"), time},
               request.text("key"));
}
}
