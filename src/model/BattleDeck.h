#pragma once

#include "model/UserCard.h"

#include <array>

/// The six cards of a battle. Slot 0 is the leader, 1 to 4 the other members, and 5 the companion's card or the duel
/// partner's. An empty slot stays empty; the others don't move up.
class BattleDeck {
public:
    std::array<Ref<UserCard>, 6> cards;

    BattleDeck& initWithCards(Ref<UserCard> leader = nullptr, Ref<UserCard> s1 = nullptr, Ref<UserCard> s2 = nullptr,
                              Ref<UserCard> s3 = nullptr, Ref<UserCard> s4 = nullptr, Ref<UserCard> follower = nullptr);

    /// What the report of a level says of each slot: {"cid":1,"lv":5,"slv":1}, or null for an empty one.
    std::vector<std::string> summary() const;
};
