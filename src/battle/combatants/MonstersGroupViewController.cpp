#include "battle/combatants/MonstersGroupViewController.h"

#include "battle/combatants/MonsterStageController.h"

struct MonstersGroupViewController::Parts {
    Ref<MonsterStageController> stages;
};

MonstersGroupViewController::MonstersGroupViewController() {}
MonstersGroupViewController::~MonstersGroupViewController() {}
void MonstersGroupViewController::installize() {}
std::vector<AttackOpponentData> MonstersGroupViewController::attackByPuzzle(const AttackOpponentData& blow,
                                                                            bool isMoreOrEqual5)
{
    return {};
}
std::vector<AttackOpponentData> MonstersGroupViewController::attackByActive(ActiveSkillPlayerBuff& skill)
{
    return {};
}
void MonstersGroupViewController::lostLife(double power, double percent, Done onComplete, IHeroViewController* toHero)
{
}
bool MonstersGroupViewController::isDeath() const
{
    return {};
}
MonstersGroupViewController::Heroes MonstersGroupViewController::heroes() const
{
    return {};
}
Node* MonstersGroupViewController::view() const
{
    return {};
}
std::vector<Ref<MonsterHeroViewController>> MonstersGroupViewController::monsters() const
{
    return {};
}
MonsterStageController& MonstersGroupViewController::monsterStageController() const
{
    return *_parts->stages;
}
AttackOpponentData MonstersGroupViewController::attackEachMonster(const AttackOpponentData& blow,
                                                                  MonsterHeroViewController* fixed)
{
    return {};
}
bool MonstersGroupViewController::checkMonsterAlive() const
{
    return {};
}
void MonstersGroupViewController::clearMonster(Done onComplete) {}
void MonstersGroupViewController::changeStageOrEndBattleIfNeed() {}
