#include "model/BattleDeck.h"

#include "base/Json.h"

BattleDeck& BattleDeck::initWithCards(UserCard* leader, UserCard* s1, UserCard* s2, UserCard* s3, UserCard* s4,
                                      UserCard* follower)
{
    cards = {leader, s1, s2, s3, s4, follower};
    return *this;
}

std::vector<std::string> BattleDeck::summary() const
{
    std::vector<std::string> entries;
    for (const auto& card : cards)
        entries.push_back(toJson(
            card ? Value::Map{{"cid", card->cardDataID()}, {"lv", card->level}, {"slv", card->skillLevel}} : Value()));
    return entries;
}
