#include "api/PlayerCardAPI.h"

void PlayerCardAPI::successHandler(const XmlNode& reply)
{
    for (const auto& node : reply.children("player_card")) {
        auto card = make<UserCard>();
        card->userCardID = node.attributeInt("id");
        card->cardDataID(node.childInt("card_id"));
        card->level = node.childInt("level");
        card->exp = node.childInt("exp");
        card->skillLevel = node.childInt("skill_level");
        player().addCard(card, node.attribute("troop").empty() ? -1 : node.attributeInt("troop"));
    }
}
