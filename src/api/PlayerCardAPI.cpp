#include "api/PlayerCardAPI.h"

#include <algorithm>

void PlayerCardAPI::successHandler(const XmlNode& reply)
{
    const std::vector<Ref<UserCard>> known = player().cards();
    std::vector<Ref<UserCard>> owned;
    Troop troop;
    for (const auto& node : reply.children("player_card")) {
        const int id = node.attributeInt("id");
        const auto found = std::ranges::find(known, id, [](const auto& card) { return card->userCardID; });
        const Ref<UserCard> card = found == known.end() ? make<UserCard>() : *found;
        card->userCardID = id;
        card->cardDataID(node.childInt("card_id"));
        card->level = node.childInt("level");
        card->exp = node.childInt("exp");
        card->skillLevel = node.childInt("skill_level");
        if (found == known.end()) player().addCard(card);
        const auto slot = std::size_t(node.attribute("troop").empty() ? troop.size() : node.attributeInt("troop"));
        if (slot < troop.size()) troop[slot] = card;
        owned.push_back(card);
    }
    for (const auto& card : known)
        if (std::ranges::find(owned, card) == owned.end()) player().removeCard(card->userCardID);
    for (std::size_t slot = 0; slot < troop.size(); ++slot) player().updateTroop(troop[slot], int(slot));
}
