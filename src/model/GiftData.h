#pragma once

#include <string>

/// A gift in the player's gift box.
struct GiftData {
    std::string giftid;
    std::string giftname;
    std::string gifticon;
    int cardid = 0; ///< 0 for none
    int coin = 0;
    int lifebottle = 0;
    int energybottle = 0;
    int gems = 0;
    std::string cardRank; ///< rankOf(cardid)

    /// "epic", "gold", "silver" or "bronze" by the card's stars; "" without a card. Throws a DataError for a card that
    /// doesn't exist.
    static std::string rankOf(int cardid);
};
