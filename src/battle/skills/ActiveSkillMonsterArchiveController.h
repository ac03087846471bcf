#pragma once

#include "battle/skills/ActiveSkillMonsterBuff.h"
#include "rules/BuffSlots.h"

/// More rounds than any skill takes to charge, and more than a battle has.
inline constexpr int EVERY_ROUND = 1'215'752'192;

/// The buffs and curses that run on a fighter, and what a monster's skills do to the player.
class ActiveSkillMonsterArchiveController : public Object {
public:
    explicit ActiveSkillMonsterArchiveController(IHeroViewController* owner) : owner(owner) {}

    const Weak<IHeroViewController> owner;
    BuffSlots slots; ///< answers what runs

    /// A buff or curse begins, or ends; the fighter shows it.
    virtual void addBuffActive(ActiveSkillMonsterBuff* buff);
    virtual void removeBuffActive(ActiveSkillMonsterBuff* buff);

    std::vector<Ref<ActiveSkillMonsterBuff>> allBuffs() const;
    void checkBuffAlive();           ///< lets those go whose rounds are over
    void decreaseTurnAliveToBuffs(); ///< a turn has passed

    void dispelOffensiveBuffMe();
    void dispelDefenceBuffMe();
    void dispelAllBuffMe();
    void healCurse(); ///< of recovery and of turns; not of silence

    // A monster's casts.

    void attackPlayer(ActiveSkillMonsterBuff& skill, std::function<void(const AttackOpponentData*)> onComplete);
    void healHP(double value, Done onComplete);
    void increazeActiveSkillEnemy(int rounds); ///< the player's cards that charge take longer

    /// The sign of the skill over the battle.
    void addActiveSkillEffect(const ActiveSkillMonsterBuff& buff);

protected:
    void addBuffToArchive(ActiveSkillMonsterBuff* buff);
    static bool mutes(const ActiveSkillMonsterBuff& buff);

private:
    void dispel(bool (*kind)(int skillType));
};
