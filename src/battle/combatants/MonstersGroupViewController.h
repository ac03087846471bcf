#pragma once

#include "battle/combatants/IEnemyGroupViewController.h"
#include "battle/combatants/MonsterStageController.h"
#include "battle/combatants/MonstersGroup.h"

/// The monsters of a quest, stage after stage.
class MonstersGroupViewController : public IEnemyGroupViewController {
public:
    void installize() override { _stages->initialize(); }
    void destroy() override;

    std::vector<AttackOpponentData> attackByPuzzle(const AttackOpponentData& blow, bool isMoreOrEqual5) override;
    std::vector<AttackOpponentData> attackByActive(ActiveSkillPlayerBuff& skill) override;
    void lostLife(double power, double percent, Done onComplete, IHeroViewController* toHero = nullptr) override;
    bool isDeath() const override;
    Heroes heroes() const override;
    Node* view() const override { return _group->RootMonster; }

    MonstersGroup& group() const { return *_group; }
    std::vector<Ref<MonsterHeroViewController>> monsters() const
    {
        return _stages->monsters();
    } ///< the same as heroes()
    MonsterStageController& monsterStageController() const { return *_stages; }

    /// The blow with a target chosen at this moment: the aimed monster, or any that lives.
    AttackOpponentData attackEachMonster(const AttackOpponentData& blow) const;

    /// True when a monster is down and not cleared away.
    bool checkMonsterAlive() const;

    /// Clears the monsters away that are down, and brings on the next form of one that transforms.
    void clearMonster(Done onComplete);

    void changeStageOrEndBattleIfNeed() { _stages->changeStageOrEndBattleIfNeed(); }

private:
    const Ref<MonstersGroup> _group = make<MonstersGroup>();
    const Ref<MonsterStageController> _stages = make<MonsterStageController>(*_group);
};
