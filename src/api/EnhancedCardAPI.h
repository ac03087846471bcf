#pragma once

#include "api/BaseCheckXTokenAPI.h"
#include "base/Text.h"

#include <array>

/// A card after it was enhanced.
struct EnhancedCardData {
    int userCardid = 0;
    int cardDataid = 0;
    int reciveExp = 0;
    int reciveLv = 0;
    int extraExp = 0; ///< 1 when it gained more than usual
    double percentEnhance = 0;
    int skillLv = 0;
    int skillEnhance = 0; ///< skill levels gained
};

/// Enhances a card with up to five others, which it uses up. The page removes those from the player's cards.
class EnhancedCardAPI : public BaseCheckXTokenAPI {
public:
    /// Names the cards by their userCardID; 0 is an empty slot.
    EnhancedCardAPI(int mcardid, const std::array<int, 5>& scardids) :
        BaseCheckXTokenAPI("api/card/enhance",
                           {{"mcardid", std::to_string(mcardid)}, {"scardids", join(scardids, ',')}})
    {
    }

    EnhancedCardData enhanceCard;

protected:
    void successHandler(const XmlNode& reply) override;
};
