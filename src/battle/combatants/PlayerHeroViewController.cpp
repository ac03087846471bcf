#include "battle/combatants/PlayerHeroViewController.h"

#include "battle/combatants/BuffController.h"
#include "battle/combatants/PlayerCard.h"
#include "battle/skills/ActiveSkillPlayerArchiveController.h"

#include "battle/skills/ActiveSkillPlayerBuff.h"
#include "battle/turn/AttackOpponentData.h"
#include "rules/PassiveSkillArchiveController.h"

struct PlayerHeroViewController::Parts {
    Ref<ActiveSkillPlayerArchiveController> buffs;
    Ref<BuffController> icons;
    PassiveSkillArchiveController passives;
};

PlayerHeroViewController::PlayerHeroViewController() {}
PlayerHeroViewController::~PlayerHeroViewController() {}
void PlayerHeroViewController::initialize() {}
void PlayerHeroViewController::deactive() {}
PlayerHeroViewController::Hit PlayerHeroViewController::attack(AttackOpponentData& blow)
{
    return {};
}
void PlayerHeroViewController::attackNoDeffence(double amount) {}
void PlayerHeroViewController::heal(double amount) {}
void PlayerHeroViewController::addTurn() {}
void PlayerHeroViewController::updateTurn() {}
void PlayerHeroViewController::removeActiveSkillPlayerBuff(ActiveSkillPlayerBuff* skill) {}
bool PlayerHeroViewController::isMute() const
{
    return {};
}
void PlayerHeroViewController::isMute(bool value) {}
double PlayerHeroViewController::hp() const
{
    return {};
}
void PlayerHeroViewController::hp(double value) {}
double PlayerHeroViewController::maxHP() const
{
    return {};
}
std::string PlayerHeroViewController::element() const
{
    return {};
}
Node* PlayerHeroViewController::view() const
{
    return {};
}
ActiveSkillMonsterArchiveController* PlayerHeroViewController::activeSkillController() const
{
    return {};
}
ActiveSkillPlayerArchiveController& PlayerHeroViewController::buffs() const
{
    return *_parts->buffs;
}
PassiveSkillArchiveController& PlayerHeroViewController::passiveSkillController() const
{
    return _parts->passives;
}
BuffController& PlayerHeroViewController::buffController() const
{
    return *_parts->icons;
}
AttackOpponentData PlayerHeroViewController::attackByActive(ActiveSkillMonsterBuff& skill)
{
    return {};
}
double PlayerHeroViewController::baseRCR() const
{
    return {};
}
void PlayerHeroViewController::updateRCR() {}
double PlayerHeroViewController::getAttackByCardIndex(int slot) const
{
    return {};
}
void PlayerHeroViewController::checkExtraSkill(int combo) {}
void PlayerHeroViewController::checkSkillAlive() {}
void PlayerHeroViewController::CanClickActive(bool value) {}
void PlayerHeroViewController::showSkillInfo(const BuffIcon& icon) {}
void PlayerHeroViewController::hideCardInfo() {}
