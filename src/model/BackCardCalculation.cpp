/*
 * Counts the star limits that a card exceeds: 7 stars are above 3 and 6, which gives back 3.
 */
#include "model/BackCardCalculation.h"

#include "model/GameMetaData.h"

int BackCardCalculation::getBackCardLeventByCardID(int cardId)
{
    const auto* card = GameMetaData::getCardDataByID(cardId);
    const int star = card ? card->star : 0;
    return 1 + (star > 3) + (star > 6) + (star > 9);
}
