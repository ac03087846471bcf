#include "model/Rewards.h"

#include <array>

namespace rewards {
std::span<const Gift, 15> daily()
{
    static constexpr std::array<Gift, 15> days{{
        {.coin = 4000},
        {.gems = 1},
        {.exp = 1000},
        {.gems = 2},
        {.gems = 2},
        {.coin = 4000},
        {.gems = 2},
        {.card = 243},
        {.card = 213},
        {.exp = 2000},
        {.coin = 4000},
        {.lifeBottle = 1},
        {.energyBottle = 1},
        {.exp = 3000},
        {.gems = 5},
    }};
    return days;
}

Gift ofInvitation(int friends)
{
    // Five steps with each card, every fifth brings gems.
    constexpr std::array cards{243, 213, 244, 214, 245, 215, 246, 216, 247, 217};
    if (friends % 5 == 0) return {.gems = (friends + 9) / 10 * 5};
    return {.card = cards.at(friends / 5)};
}
}
