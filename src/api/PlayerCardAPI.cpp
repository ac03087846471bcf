#include "api/PlayerCardAPI.h"

#include <algorithm>

namespace {
/// All that a page shows of the player's cards.
std::vector<std::array<int, 6>> figures(const UserData& player)
{
    std::vector<std::array<int, 6>> figures;
    for (const auto& card : player.cards()) {
        const int slot = int(std::ranges::find(player.troop(), card) - player.troop().begin());
        figures.push_back({card->userCardID, card->cardDataID(), card->level, card->exp, card->skillLevel, slot});
    }
    return figures;
}
}

void PlayerCardAPI::successHandler(const XmlNode& reply)
{
    const auto before = figures(player());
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
    hasChanged = figures(player()) != before;
}
