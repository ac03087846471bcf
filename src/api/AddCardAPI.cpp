#include "api/AddCardAPI.h"

void AddCardAPI::successHandler(const XmlNode& reply)
{
    for (const auto& node : reply.children("card")) {
        auto card = make<UserCard>();
        card->cardDataID(node.attributeInt("dataid"));
        card->userCardID = node.attributeInt("id");
        card->level = node.attributeInt("level");
        card->skillLevel = 1;
        player().addCard(card);
    }
}
