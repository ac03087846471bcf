#include "model/UserCard.h"

#include "base/Text.h"
#include "model/GameCalculations.h"
#include "model/GameMetaData.h"

Ref<UserCard> UserCard::fresh(int cardDataID)
{
    const auto card = make<UserCard>();
    card->cardDataID(cardDataID);
    card->level = card->skillLevel = 1;
    return card;
}

void UserCard::cardDataID(int id)
{
    _cardDataID = id;
    _cardData = GameMetaData::getCardDataByID(id);
}

int UserCard::ATK() const
{
    return _cardData ? _cardData->baseATK() + _cardData->grownATK.over(level - 1) : 0;
}

int UserCard::HP() const
{
    return _cardData ? _cardData->baseHP() + _cardData->grownHP.over(level - 1) : 0;
}

int UserCard::RCR() const
{
    return _cardData ? _cardData->baseRCR() + _cardData->grownRCR.over(level - 1) : 0;
}

int UserCard::nextLevelEXP() const
{
    return GameCalculations::getEXPRequiredForNextLevel(level);
}

int UserCard::skillRound() const
{
    return _cardData ? GameCalculations::getActiveSkillRoundBySkillLevel(skillLevel, _cardData->activeSkillRound()) : 0;
}

std::string UserCard::toString() const
{
    return str(userCardID, " card", _cardDataID, " level ", level, " exp ", exp, '/', nextLevelEXP(), " skill level ",
               skillLevel, " ATK ", ATK(), " HP ", HP(), " RCR ", RCR());
}
