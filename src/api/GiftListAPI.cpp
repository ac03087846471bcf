#include "api/GiftListAPI.h"

void GiftListAPI::successHandler(const XmlNode& reply)
{
    giftDatas.clear();
    for (const auto& gift : reply.child("gifts").children("gift")) {
        const int cardid = gift.attributeInt("cardid");
        giftDatas.push_back({
            .giftid = gift.attribute("giftid"),
            .giftname = gift.text(),
            .gifticon = gift.attribute("icon"),
            .cardid = cardid,
            .coin = gift.attributeInt("coin"),
            .lifebottle = gift.attributeInt("lifebottle"),
            .energybottle = gift.attributeInt("energybottle"),
            .gems = gift.attributeInt("gems"),
            .cardRank = GiftData::rankOf(cardid),
        });
    }
}
