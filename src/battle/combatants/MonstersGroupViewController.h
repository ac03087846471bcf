#pragma once

#include "battle/combatants/IEnemyGroupViewController.h"
#include "battle/combatants/MonsterHeroViewController.h"

class MonsterStageController;

/// The monsters of a quest, stage after stage.
class MonstersGroupViewController : public IEnemyGroupViewController {
public:
    MonstersGroupViewController();
    ~MonstersGroupViewController() override;

    void installize() override;
    std::vector<AttackOpponentData> attackByPuzzle(const AttackOpponentData& blow, bool isMoreOrEqual5) override;
    std::vector<AttackOpponentData> attackByActive(ActiveSkillPlayerBuff& skill) override;
    void lostLife(double power, double percent, Done onComplete, IHeroViewController* toHero = nullptr) override;
    bool isDeath() const override;
    Heroes heroes() const override;
    Node* view() const override;

    std::vector<Ref<MonsterHeroViewController>> monsters() const; ///< the same as heroes()
    MonsterStageController& monsterStageController() const;

    /// The blow with a target chosen at this moment: the aimed monster, or any that lives.
    AttackOpponentData attackEachMonster(const AttackOpponentData& blow, MonsterHeroViewController* fixed = nullptr);

    /// True when a monster is down and not cleared away.
    bool checkMonsterAlive() const;

    /// Clears the monsters away that are down, and brings on the next form of one that transforms.
    void clearMonster(Done onComplete);

    void changeStageOrEndBattleIfNeed();

private:
    struct Parts;
    std::unique_ptr<Parts> _parts;
};
