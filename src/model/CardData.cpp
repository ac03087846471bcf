#include "model/CardData.h"

#include "base/Text.h"
#include "model/GameCalculations.h"

int CardData::sellPrice(int level) const
{
    return sellAutoValue ? sellFixValue : GameCalculations::getSellPriceByCardLevel(level);
}

int CardData::enchantEXP(int level) const
{
    return enchantAutoValue ? enchantFixValue : GameCalculations::getEnchantEXPGainByCardLevel(level);
}

std::string CardData::imageSmallURI() const
{
    return str("cards/small/", cardDataID, ".jpg");
}

std::string CardData::imageMediumURI() const
{
    return str("cards/medium/", cardDataID, ".jpg");
}

std::string CardData::imageLargeURI() const
{
    return str("cards/large/", cardDataID, ".jpg");
}
