#include "model/CardData.h"

#include "base/Text.h"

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
