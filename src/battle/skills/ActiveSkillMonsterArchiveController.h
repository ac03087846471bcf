#pragma once

#include "battle/skills/ActiveSkillMonsterBuff.h"
#include "rules/BuffSlots.h"

/// The buffs and curses that run on a fighter, and what a monster's skills do to the player.
class ActiveSkillMonsterArchiveController : public Object {
public:
    explicit ActiveSkillMonsterArchiveController(IHeroViewController* owner) : owner(owner) {}

    const Weak<IHeroViewController> owner;
    BuffSlots slots; ///< answers what runs

    /// A buff or curse begins, or ends; the fighter shows it.
    virtual void addBuffActive(ActiveSkillMonsterBuff* buff);
    virtual void removeBuffActive(ActiveSkillMonsterBuff* buff);

    void checkBuffAlive();           ///< lets those go whose rounds are over
    void decreaseTurnAliveToBuffs(); ///< a turn has passed

    void dispelOffensiveBuffMe();
    void dispelDefenceBuffMe();
    void dispelAllBuffMe();

    std::vector<Ref<ActiveSkillMonsterBuff>> allBuffs() const;
};
