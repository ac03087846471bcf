#include "model/InAppProductId.h"

#include "model/ArdentideSetting.h"
#include "model/Goods.h"

#include <algorithm>

void InAppProductId::setupProductId(std::string_view server_zone)
{
    using Setting = ArdentideSetting;
    constexpr std::array zonesWithIds{Setting::SERVER_ZONE_ASIA, Setting::SERVER_ZONE_TEST,
                                      Setting::SERVER_ZONE_CAMBODIA};
    if (std::ranges::count(zonesWithIds, server_zone) == 0) return;
    const auto& packs = goods::packs(server_zone);
    for (std::size_t i = 0; i < packs.size(); ++i) *all()[i] = Setting::isAndroid ? packs[i].android : packs[i].ios;
}
