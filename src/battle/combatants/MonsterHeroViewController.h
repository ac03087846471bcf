#pragma once

#include "battle/combatants/IHeroViewController.h"
#include "model/BattleState.h"
#include "model/MonsterData.h"

class ActiveSkillMonsterBuff;
class MonsterHero;

/// A monster of a quest.
class MonsterHeroViewController : public IHeroViewController {
public:
    MonsterHeroViewController(MonsterData monsterData, int indexMonData);
    ~MonsterHeroViewController() override;
    void destroy() override;

    /// Loads its picture. It is drawn this large and floats by so many of its points.
    void initiWithURL(const std::string& url, double scale, double floats, Done onComplete);
    MonsterHero& monster_Hero() const;

    Point getPositionForParticleToAttack() const override;
    Hit attack(AttackOpponentData& blow) override;
    void attackNoDeffence(double amount) override;
    void lostLife(double power, double percent, Done onComplete = {}) override;
    void heal(double amount) override;
    void updateHPStatus(Done onComplete = {}) override;
    void addTurn() override;
    void updateTurn() override;
    bool isMute() const override;
    void isMute(bool value) override;
    double hp() const override;
    void hp(double value) override;
    double maxHP() const override;
    bool isDeath() const override { return hp() <= 0; }
    std::string element() const override;
    Node* view() const override;
    ActiveSkillMonsterArchiveController* activeSkillController() const override;

    const MonsterData& monsterData() const;
    int IndexMonData() const; ///< its place in the stage's list
    ActiveSkillMonsterBuff* activeSkillBuff() const;

    bool isAttackTurn() const;
    double attackValue() const; ///< with its attack buffs
    bool monsterIsGuarded() const;
    bool monsterIsRevival() const; ///< it can raise the dead

    /// Casts its skill if it can. Then the function gets the blow, if the skill struck, and whether it was cast at all.
    using Cast = std::function<void(const AttackOpponentData* blow, bool cast)>;
    void useActivateSkillIfCan(Object* owner, Cast onComplete);

    void checkAlive(); ///< lets buffs go that have run out
    void updateStatusIcon() override;

    /// Takes a monster that is down off the field, with what it drops.
    void clearMonster(Done onComplete);
    void ReviveMonster(Done onComplete);
    void TakeDamageFromShareLife(double amount);

    MonsterState state() const; ///< for the battle's snapshot
    void restore(const MonsterState& state);

    Signal<MonsterHeroViewController*> signalRemoveAim;
    Signal<MonsterHeroViewController*, double> signalHPReduce;

private:
    double share(double amount);
    void drop(Done onComplete);
    void fall();

    double _shake = 0; ///< how hard it was hit since it was last drawn
    struct Parts;
    std::unique_ptr<Parts> _parts;
};
