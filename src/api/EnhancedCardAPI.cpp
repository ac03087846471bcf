#include "api/EnhancedCardAPI.h"

#include "base/Number.h"

void EnhancedCardAPI::successHandler(const XmlNode& reply)
{
    const auto card = reply.child("enhance");
    enhanceCard = {
        .userCardid = card.attributeInt("cardid"),
        .cardDataid = card.attributeInt("carddataid"),
        .reciveExp = card.attributeInt("exp"),
        .reciveLv = card.attributeInt("level"),
        .extraExp = card.attributeInt("extraexp"),
        .percentEnhance = toNumber(card.attribute("percent")),
        .skillLv = card.attributeInt("skilllevel"),
        .skillEnhance = card.attributeInt("skillenhance"),
    };
    player().coin(reply.childInt("coin"));
}
