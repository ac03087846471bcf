/*
 * Fills the six slots of a deck and describes them for the report of a level.
 */
#include "model/BattleDeck.h"

#include "base/Json.h"
#include "model/RoomData.h"

// Replaces the whole deck: a slot whose card is left out becomes empty.
BattleDeck& BattleDeck::initWithCards(Ref<UserCard> leader, Ref<UserCard> s1, Ref<UserCard> s2, Ref<UserCard> s3,
                                      Ref<UserCard> s4, Ref<UserCard> follower)
{
    cards = {std::move(leader), std::move(s1), std::move(s2), std::move(s3), std::move(s4), std::move(follower)};
    return *this;
}

// There are six entries in the order of the slots, each a JSON text of its own.
std::vector<std::string> BattleDeck::summary() const
{
    std::vector<std::string> entries;
    for (const auto& card : cards)
        entries.push_back(
            toJson(card ? DuelInfoData{card->cardDataID(), card->level, card->skillLevel}.record() : Value()));
    return entries;
}
