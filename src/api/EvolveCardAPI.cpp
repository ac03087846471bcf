#include "api/EvolveCardAPI.h"

#include "base/Text.h"

namespace {
std::string idsOf(const EvolveCardAPI::Materials& cards)
{
    std::vector<int> ids;
    for (const auto& card : cards)
        if (card) ids.push_back(card->userCardID);
    return join(ids, ',');
}
}

EvolveCardAPI::EvolveCardAPI(Ref<UserCard> _card, const Materials& _evolveCard) :
    BaseCheckXTokenAPI("api/card/evolve",
                       {{"cardid", std::to_string(_card->userCardID)}, {"evolvecardids", idsOf(_evolveCard)}}),
    card(std::move(_card)), requestCard(_evolveCard)
{
}

void EvolveCardAPI::successHandler(const XmlNode& reply)
{
    for (const auto& material : requestCard)
        if (material) player().removeCard(material->userCardID);
    const auto evolved = reply.child("usercard");
    card->cardDataID(evolved.attributeInt("carddataid"));
    card->level = evolved.attributeInt("level");
    card->exp = evolved.attributeInt("exp");
    card->skillLevel = evolved.attributeInt("skilllevel");
    player().coin(reply.childInt("coin"));
}
