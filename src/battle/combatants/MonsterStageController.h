#pragma once

#include "battle/combatants/MonsterHeroViewController.h"
#include "display/Image.h"

class MonstersGroup;

/// Leads through a level's stages: brings their monsters in, keeps their special rules, and ends the level.
class MonsterStageController : public Object {
public:
    static constexpr int DISPLAY_ENCHANGE_HEIGHT = 2; ///< half as tall again
    static constexpr int DISPLAY_BOSS = 3;
    static constexpr int DISPLAY_CLOSEUP = 4;
    static constexpr int TYPE_REVIVAL = 1; ///< can raise the others; a monster may be both
    static constexpr int TYPE_GUARD_ME = 2;

    explicit MonsterStageController(MonstersGroup& monsterGroup);

    using Monsters = std::vector<Ref<MonsterHeroViewController>>;

    /// Begins with the first stage, or with the one in which the player left the battle.
    void initialize();

    /// Once a stage is empty.
    void changeStageOrEndBattleIfNeed();

    /// Once the battle has begun: brings a resumed one back to where it was left, and ends the resuming.
    void CheckDeadAfterResume();

    /// Puts the next form of a transforming monster on the field.
    void ChangeToNextForm(Done onComplete);
    const Monsters& transforms() const { return _transforms; } ///< forms that are still to come
    bool haveTransform() const { return !_transforms.empty(); }

    bool HaveCorpseToRevive() const { return !_corpses.empty(); }
    void ReviveDeadMonster(Done onComplete);
    bool HaveMinionShield() const;

    const Monsters& monsters() const { return _monsters; }                      ///< those on the field
    MonsterHeroViewController* aimMonster() const { return _aimMonster.get(); } ///< the one that the player has tapped
    int currentBattleIndex() const { return _currentBattleIndex; }

private:
    struct Corpse {
        Ref<MonsterHeroViewController> monster;
        std::size_t place;
    };

    void changeBattle(int index);
    void initNewStage();
    bool isBossStage() const;
    void show();
    void begin();
    void checkMonsterCondition(Done onComplete);
    double sceneOffset(const MonsterData& tallest) const;

    void aimToMonster(MonsterHeroViewController& monster);
    void removeAim(const MonsterHeroViewController& monster);
    void monsterWillRemoved(MonsterHeroViewController& monster);

    void restoreMonsters();
    void SetResumeBuff();
    void levelClear();

    MonstersGroup& _group;
    std::vector<MonsterData> _monsterDatas; ///< of the stage, as large as they are shown
    int _currentBattleIndex = -1;
    Monsters _monsters;
    Monsters _transforms;
    std::vector<Corpse> _corpses;
    Weak<MonsterHeroViewController> _aimMonster;
    Ref<Image> _seletor;
};
