#include "battle/combatants/MonsterHeroViewController.h"

#include "battle/skills/ActiveSkillMonsterArchiveController.h"

struct MonsterHeroViewController::Parts {
    MonsterData data;
};

MonsterHeroViewController::MonsterHeroViewController(MonsterData monsterData, int indexMonData) {}
MonsterHeroViewController::~MonsterHeroViewController() {}
Point MonsterHeroViewController::getPositionForParticleToAttack() const
{
    return {};
}
MonsterHeroViewController::Hit MonsterHeroViewController::attack(AttackOpponentData& blow)
{
    return {};
}
void MonsterHeroViewController::attackNoDeffence(double amount) {}
void MonsterHeroViewController::heal(double amount) {}
void MonsterHeroViewController::addTurn() {}
void MonsterHeroViewController::updateTurn() {}
bool MonsterHeroViewController::isMute() const
{
    return {};
}
void MonsterHeroViewController::isMute(bool value) {}
double MonsterHeroViewController::hp() const
{
    return {};
}
void MonsterHeroViewController::hp(double value) {}
double MonsterHeroViewController::maxHP() const
{
    return {};
}
bool MonsterHeroViewController::isDeath() const
{
    return {};
}
std::string MonsterHeroViewController::element() const
{
    return {};
}
Node* MonsterHeroViewController::view() const
{
    return {};
}
ActiveSkillMonsterArchiveController* MonsterHeroViewController::activeSkillController() const
{
    return {};
}
const MonsterData& MonsterHeroViewController::monsterData() const
{
    return _parts->data;
}
int MonsterHeroViewController::IndexMonData() const
{
    return {};
}
ActiveSkillMonsterBuff* MonsterHeroViewController::activeSkillBuff() const
{
    return {};
}
bool MonsterHeroViewController::isAttackTurn() const
{
    return {};
}
double MonsterHeroViewController::attackValue() const
{
    return {};
}
bool MonsterHeroViewController::monsterIsGuarded() const
{
    return {};
}
bool MonsterHeroViewController::monsterIsRevival() const
{
    return {};
}
void MonsterHeroViewController::useActivateSkillIfCan(Object* owner, Cast onComplete) {}
void MonsterHeroViewController::checkAlive() {}
void MonsterHeroViewController::updateIcon() {}
void MonsterHeroViewController::updateStatusIcon(ActiveSkillMonsterBuff& buff) {}
void MonsterHeroViewController::clearMonster(Done onComplete) {}
void MonsterHeroViewController::ReviveMonster(Done onComplete) {}
void MonsterHeroViewController::TakeDamageFromShareLife(double amount) {}
MonsterState MonsterHeroViewController::state() const
{
    return {};
}
void MonsterHeroViewController::restore(const MonsterState& state) {}
