#include "battle/screen/CardStatusSprite.h"

CardStatusSprite::CardStatusSprite() {}
void CardStatusSprite::updateUserCard(const ActiveSkillPlayerBuff& skill, double attack) {}
void CardStatusSprite::updateSkillInfo(const BuffIcon& icon) {}
void CardStatusSprite::hide() {}
