#include "battle/combatants/PlayerCard.h"

PlayerCard::PlayerCard(bool isLeader) {}
PlayerCard* PlayerCard::initWithImage(Ref<Image> picture, const std::string& element)
{
    return {};
}
void PlayerCard::x(double value) {}
void PlayerCard::y(double value) {}
void PlayerCard::isMute(bool value) {}
void PlayerCard::jump() {}
void PlayerCard::fall() {}
void PlayerCard::activeTurn(int value, bool ready) {}
void PlayerCard::destroy() {}
