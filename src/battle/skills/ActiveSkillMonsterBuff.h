#pragma once

#include "battle/combatants/IHeroViewController.h"
#include "model/MonsterData.h"
#include "rules/SkillCountdown.h"

/// An active skill in a battle, bound to the fighter who has it. It charges, it is cast, and if its effect lasts it
/// lies in the archive of whom it works on until its rounds are over.
class ActiveSkillMonsterBuff : public SkillCountdown {
public:
    ActiveSkillMonsterBuff(IHeroViewController* owner, ActiveSkillMonsterArchiveController* archive);

    ActiveSkillMonsterBuff* initWithMonsterData(const MonsterData& monster, int indexMon);

    const Weak<IHeroViewController> heroOwnerViewController;
    const Weak<ActiveSkillMonsterArchiveController> activeSkillOwnerController; ///< the owner's own buffs
    int indexMon = -1; ///< the monster's place in its stage; -1 for a card's skill

    /// Whether it may be cast now.
    virtual bool CheckActiveSkill() const;

    /// Casts it if it may be cast. The function gets the blow, if the skill struck, and whether it was cast.
    using Cast = std::function<void(const AttackOpponentData* blow, bool cast)>;
    void activateIfCan(Object* owner, Cast onComplete);

    /// Takes itself out of the archive that holds it once its rounds are over.
    virtual void checkAlive();

    void addParentActiveSkillController(ActiveSkillMonsterArchiveController* archive);
    void removeParentActiveSkillController();

private:
    Weak<ActiveSkillMonsterArchiveController> _parent;
};
