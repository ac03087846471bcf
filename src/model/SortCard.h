#pragma once

#include "model/UserCard.h"

/// Orders a player's cards. Each order is a new list; cards that are equal in it stand by card id.
namespace SortCard {
using Cards = std::vector<Ref<UserCard>>;

Cards sortByElement(const Cards& cards); ///< water, fire, forest, light, dark
Cards sortByTime(const Cards& cards);    ///< the last gained first

// The highest first.
Cards sortByRarity(const Cards& cards);
Cards sortByLv(const Cards& cards);
Cards sortByHp(const Cards& cards);
Cards sortByAtk(const Cards& cards);
Cards sortByRcr(const Cards& cards);
Cards sortByValue(const Cards& cards); ///< by the price they sell for
}
