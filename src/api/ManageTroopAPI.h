#pragma once

#include "api/BaseCheckXTokenAPI.h"
#include "base/Text.h"

#include <array>

/// Saves the troop. The page puts the cards into their slots.
class ManageTroopAPI : public BaseCheckXTokenAPI {
public:
    /// Names the cards by their userCardID, the leader first; 0 is an empty slot.
    explicit ManageTroopAPI(const std::array<int, 5>& cardid) :
        BaseCheckXTokenAPI("api/user/managetroop", {{"cardid", join(cardid, ',')}})
    {
    }
};
