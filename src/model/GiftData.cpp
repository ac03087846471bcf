#include "model/GiftData.h"

#include "base/DataError.h"
#include "base/Text.h"
#include "model/GameMetaData.h"

std::string GiftData::rankOf(int cardid)
{
    if (cardid <= 0) return "";
    const auto* card = GameMetaData::getCardDataByID(cardid);
    if (!card) throw DataError(str("There is no card ", cardid, " to give"));
    if (card->star >= 9) return "epic";
    if (card->star >= 6) return "gold";
    if (card->star >= 4) return "silver";
    return "bronze";
}
