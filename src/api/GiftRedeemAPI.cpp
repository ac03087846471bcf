#include "api/GiftRedeemAPI.h"

#include "api/PlayerReplies.h"

void GiftRedeemAPI::successHandler(const XmlNode& reply)
{
    const auto reward = reply.child("reward");
    if (const auto update = reward.child("update_player"); update.childInt("level") > 0) {
        updatePlayer(player(), update);
        player().gifts_number = update.childInt("gifts");
    }
    if (const auto card = reward.child("usercard"); card.attributeInt("id") > 0) {
        receiveCard(player(), card);
        player().gifts_number = std::max(0, player().gifts_number - 1);
    }
}
