#pragma once

#include "battle/skills/ActiveSkillMonsterArchiveController.h"

class PlayerCard;

/// The buffs and curses that run on the player, shown by the icons of the status bar, and what the cards' skills do.
class ActiveSkillPlayerArchiveController : public ActiveSkillMonsterArchiveController {
public:
    using ActiveSkillMonsterArchiveController::ActiveSkillMonsterArchiveController;

    Weak<PlayerCard> healMaxFromCard; ///< whose heal runs; it hops when it heals

    void addBuffActive(ActiveSkillMonsterBuff* buff) override;
    void removeBuffActive(ActiveSkillMonsterBuff* buff) override;

    void attackEnemy(ActiveSkillPlayerBuff& skill, Done onComplete);
    void lostLifeEnemy(ActiveSkillPlayerBuff& skill, Done onComplete);
    void healHP(double value, Done onComplete);
    void healCurse();
};
