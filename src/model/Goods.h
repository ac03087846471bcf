#pragma once

#include <span>
#include <string_view>

/// What the shop sells. The server sells by these rules, the game shows them.
namespace goods {
/// A bag can't be made larger than this.
constexpr int largestBag = 300;
constexpr int slotsOfPurchase = 5;

/// Cards for gems. Of the stars that may come, each one more is half as likely.
struct Summon {
    std::string_view type;
    int gems; ///< 0: free, once a day
    int cards;
    int leastStar, mostStar;
    int lastLeast, lastMost; ///< stars of the last card
};
std::span<const Summon> summons();

/// Gems in a pack of the platform's store; 0 for an unknown product.
int gemsIn(std::string_view product);

/// The packs that a partner's payment page offers.
std::span<const int> partnerPacks();
}
