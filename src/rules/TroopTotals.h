#pragma once

#include "model/Troop.h"

#include <map>
#include <string_view>

/// What a player's troop adds up to, as the pages outside the battle show it.
class TroopTotals {
public:
    struct Total {
        int plain = 0;  ///< the cards alone
        int raised = 0; ///< with what the player's element and the skills add
    };

    /// A companion counts with the troop, and brings its leader skill, too.
    TroopTotals(const Troop& troop, std::string_view userElement, const UserCard* companion = nullptr);

    const Total& ATK(std::string_view element) const;
    const Total& HP() const { return _HP; }
    const Total& RCR() const { return _RCR; }

private:
    std::map<std::string_view, Total> _ATK; ///< by element
    Total _HP, _RCR;
};
