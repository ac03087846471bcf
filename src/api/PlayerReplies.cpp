#include "api/PlayerReplies.h"

#include "base/DataError.h"

#include <algorithm>

Ref<UserData> readLogin(const XmlNode& reply)
{
    const auto token = reply.child("xtoken");
    auto player = make<UserData>();
    player->xToken = token.attribute("id");
    player->firstLoggin = token.attribute("value") != "1";
    if (player->xToken.empty()) throw DataError("the login has no token");
    return player;
}

Ref<UserCard> readCard(const XmlNode& node)
{
    auto card = make<UserCard>();
    card->userCardID = node.attributeInt("id");
    card->cardDataID(node.attributeInt("carddataid"));
    card->level = node.attributeInt("level");
    card->skillLevel = node.attributeInt("skilllevel");
    card->exp = node.attributeInt("exp");
    return card;
}

Ref<UserCard> receiveCard(UserData& player, const XmlNode& node)
{
    const auto card = readCard(node);
    const auto known = std::ranges::find(player.cards(), card->userCardID, &UserCard::userCardID);
    if (known != player.cards().end()) return *known;
    player.addCard(card);
    return card;
}

std::vector<Ref<UserCard>> receiveCards(UserData& player, const XmlNode& reward)
{
    std::vector<Ref<UserCard>> cards;
    for (const auto& node : reward.children("usercard")) cards.push_back(receiveCard(player, node));
    return cards;
}

void updatePlayer(UserData& player, const XmlNode& update, bool withLevelAndCoins)
{
    if (withLevelAndCoins) player.level(update.childInt("level"));
    player.exp(update.childInt("exp"));
    player.bagslot(update.childInt("bag_slot"));
    if (withLevelAndCoins) player.coin(update.childInt("coin"));
    player.gems(update.childInt("gem"));
    player.lifeBottle(update.childInt("life_bottle"));
    player.energyBottle(update.childInt("energy_bottle"));
    player.cost(update.childInt("maxcost"));
    player.tuneEnergy(update.childInt("energy"), update.childInt("maxenergy"), update.childInt("energytimestamp"));
}

FriendData readFriend(const XmlNode& node)
{
    return {
        .name = node.child("name").text(),
        .id = node.attribute("playerid"),
        .level = node.attributeInt("level"),
        .fragment = node.attributeInt("fragment"),
        .element = node.attribute("element"),
        .worldrank = node.attributeInt("worldrank"),
        .fbuid = node.attribute("fbuid"),
        .card = readCard(node.child("card")),
    };
}

std::vector<FriendData> readFriends(const XmlNode& reply)
{
    std::vector<FriendData> friends;
    for (const auto& node : reply.children("friend")) friends.push_back(readFriend(node));
    return friends;
}
