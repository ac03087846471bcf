#include "api/SummonAPI.h"

#include "api/PlayerReplies.h"

void SummonAPI::successHandler(const XmlNode& reply)
{
    cards = receiveCards(player(), reply);
    updatePlayer(player(), reply.child("update_player"));
}
