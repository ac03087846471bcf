#pragma once

#include <span>

/// What a gift holds. One with nothing else in it holds experience.
struct Gift {
    int card = 0; ///< a kind of card, 0 for none
    int coin = 0;
    int gems = 0;
    int lifeBottle = 0;
    int energyBottle = 0;
    int exp = 0;
};

/// What players get for coming back and for bringing friends. The server gives it, the game shows it.
namespace rewards {
/// One for each day of the calendar, which then begins anew.
std::span<const Gift, 15> daily();

constexpr int mostInvitations = 50;

/// For each friend that a player has brought, from 1 to mostInvitations.
Gift ofInvitation(int friends);
}
