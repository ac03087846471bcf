#pragma once

#include "battle/combatants/MonsterHeroViewController.h"

class MonstersGroup;

/// Leads through a level's stages: brings their monsters in, keeps their special rules, and ends the level.
class MonsterStageController : public Object {
public:
    explicit MonsterStageController(MonstersGroup& monsterGroup);

    /// Begins with the first stage, or with the one in which the player left the battle.
    void initialize();
    void changeStageOrEndBattleIfNeed();

    /// Once the battle has begun: brings a resumed one back to where it was left, and ends the resuming.
    void CheckDeadAfterResume();

    /// Puts the next form of a transforming monster on the field.
    void ChangeToNextForm(Done onComplete);
    bool haveTransform() const;

    bool HaveCorpseToRevive() const;
    void ReviveDeadMonster(Done onComplete);
    bool HaveMinionShield() const;

    const std::vector<Ref<MonsterHeroViewController>>& monsters() const { return _monsters; }
    MonsterHeroViewController* aimMonster() const; ///< the one that the player has tapped
    int currentBattleIndex() const { return _currentBattleIndex; }

private:
    std::vector<Ref<MonsterHeroViewController>> _monsters;
    int _currentBattleIndex = -1;
};
