#pragma once

#include "battle/combatants/IHeroViewController.h"
#include "model/BattleState.h"
#include "model/MonsterData.h"
#include "rules/SkillCountdown.h"

/// An active skill in a battle, bound to the fighter who has it: here a monster's. It charges, it is cast, and if its
/// effect lasts it lies in the archive of whom it works on until its rounds are over.
class ActiveSkillMonsterBuff : public SkillCountdown {
public:
    ActiveSkillMonsterBuff(IHeroViewController* owner, ActiveSkillMonsterArchiveController* archive);

    ActiveSkillMonsterBuff* initWithMonsterData(const MonsterData& monster, int indexMon);

    /// Lets it take longer for the first time only.
    void delayFirst(int rounds);

    const Weak<IHeroViewController> heroOwnerViewController;
    const Weak<ActiveSkillMonsterArchiveController> activeSkillOwnerController; ///< the owner's own buffs

    /// Whether a monster may cast it now.
    bool CheckActiveSkill() const;

    /// Casts it if it may be cast. The function gets the blow, if the skill struck, and whether it was cast.
    using Cast = std::function<void(const AttackOpponentData* blow, bool cast)>;
    void activateIfCan(Object* owner, Cast onComplete);

    /// Takes itself out of the archive that holds it once its rounds are over.
    void checkAlive();

    void addParentActiveSkillController(ActiveSkillMonsterArchiveController* archive);
    void removeParentActiveSkillController();

    /// How a battle's snapshot names it while it runs.
    virtual BuffState state() const { return {false, _indexMon, activeSkill->skillID(), aliveActiveRound}; }
    void restore(const BuffState& state);

private:
    using Completion = std::function<void(const AttackOpponentData*)>;
    void useActiveSkill(Completion onComplete);
    void last(int rounds, ActiveSkillMonsterArchiveController& on);

    int _indexMon = 0; ///< the monster's place in its stage
    Weak<ActiveSkillMonsterArchiveController> _parent;
};
