#pragma once

#include "display/Container.h"

class ActiveSkillPlayerBuff;
class BuffIcon;

/// What the battle tells of a card, or of what lies behind a buff icon, while a finger rests on it.
class CardStatusSprite : public Container {
public:
    CardStatusSprite();

    void updateUserCard(const ActiveSkillPlayerBuff& skill, double attack);
    void updateSkillInfo(const BuffIcon& icon);
    void hide();
};
