#include "api/FightingPartner.h"

namespace {
Ref<UserCard> readPartnerCard(const XmlNode& node)
{
    auto card = make<UserCard>();
    card->cardDataID(node.attributeInt("id"));
    card->level = node.attributeInt("level");
    card->skillLevel = node.attributeInt("skilllevel");
    card->userCardID = node.attributeInt("player_card_id");
    return card;
}
}

void FightingPartner::successHandler(const XmlNode& reply)
{
    partners.clear();
    for (const auto& node : reply.children("player"))
        partners.push_back({
            .card = readPartnerCard(node.child("card")),
            .playerID = node.attribute("id"),
            .element = node.attribute("element"),
            .level = node.childInt("level"),
            .name = node.child("name").text(),
            .fragment = node.attributeInt("fragment"),
            .isFriend = node.child("is_friend").text() == "1",
            .worldranking = node.childInt("worldranking"),
            .fbuid = node.attribute("fbuid"),
        });
}
