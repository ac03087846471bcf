#pragma once

#include <string>
#include <string_view>
#include <vector>

/// What the shop sells, as data/shop.tsv tells. The server sells by it, the game shows it.
namespace goods {
/// A bag can't be made larger than this.
constexpr int largestBag = 300;

/// Bottles and room in the bag, for gems.
struct Ware {
    std::string item;
    int gems, amount;
};
/// Null for what isn't sold.
const Ware* ware(std::string_view item);

/// How likely a card of so many stars is, in percent.
struct Chance {
    int star, percent;
};
/// Cards that are drawn alike.
struct Draw {
    int cards;
    std::vector<Chance> chances;
};
/// Cards for gems. Without a price it is free, once a day.
struct Summon {
    std::string type;
    int gems;
    std::vector<Draw> draws; ///< in the order in which the cards are revealed
};
/// In the order in which the shop shows them.
const std::vector<Summon>& summons();

/// Gems for money.
struct GemPack {
    std::string item; ///< its product id where the store has none for the edition
    std::string price;
    int gems;
    std::string android, ios; ///< its product ids
};
/// The six packs of an edition, the smallest first.
const std::vector<GemPack>& packs(std::string_view zone);

/// Gems in a pack of the platform's store; 0 for an unknown product.
int gemsIn(std::string_view product);

/// The packs that a partner's payment page offers.
std::vector<int> partnerPacks();
}
