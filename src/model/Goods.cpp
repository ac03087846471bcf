#include "model/Goods.h"

#include "base/Text.h"

#include <algorithm>
#include <array>

namespace goods {
std::span<const Summon> summons()
{
    static constexpr std::array all{
        Summon{"summon_low", 0, 1, 1, 4, 1, 4},
        Summon{"summon_5_gems", 5, 1, 3, 7, 3, 7},
        Summon{"summon_50_gems", 50, 11, 3, 7, 5, 9},
    };
    return all;
}

int gemsIn(std::string_view product)
{
    struct Pack {
        std::string_view plain; ///< the product where the store knows no editions
        std::string_view price; ///< how the products of the editions end
        int gems;
        int gemsInCambodia;
    };
    static constexpr std::array packs{
        Pack{"buy_1_gem", "0.99", 1, 2},     Pack{"buy_5_gem", "4.99", 5, 11},     Pack{"buy_10_gem", "9.99", 10, 23},
        Pack{"buy_20_gem", "19.99", 20, 48}, Pack{"buy_50_gem", "46.99", 50, 0},   Pack{"buy_50_gem", "46.990", 50, 0},
        Pack{"buy_50_gem", "49.99", 0, 125}, Pack{"buy_100_gem", "89.99", 100, 0}, Pack{"buy_100_gem", "99.99", 0, 260},
    };
    // "ardentide.ios.4.99": house, platform and price
    const auto parts = split(product, '.');
    const std::string& house = parts.front();
    const auto tail = product.substr(std::min(product.size(), product.find('.', house.size() + 1)));
    for (const auto& pack : packs) {
        if (product == pack.plain) return pack.gems;
        if (parts.size() != 4 || (parts[1] != "android" && parts[1] != "ios") || tail.substr(1) != pack.price) continue;
        if (house == "ardentide") return pack.gems;
        if (house == "ardentidekh") return pack.gemsInCambodia;
    }
    return 0;
}

std::span<const int> partnerPacks()
{
    static constexpr std::array packs{1, 5, 10, 20, 50, 100};
    return packs;
}
}
