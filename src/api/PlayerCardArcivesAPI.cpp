#include "api/PlayerCardArcivesAPI.h"

#include "base/Number.h"
#include "base/Text.h"

void PlayerCardArcivesAPI::successHandler(const XmlNode& reply)
{
    playerCards.clear();
    for (const auto& id : split(reply.text(), ',')) playerCards.push_back(toInt(id));
}
