#include "model/PassiveSkillTypeList.h"

#include "model/SkillTypes.h"

namespace {
SkillTypes<BasePassiveSkill>& types()
{
    using namespace PassiveSkillType;
    using namespace PassiveSkillStackType;
    using namespace SkillCurseHeroType;
    using namespace SkillCurseType;
    static SkillTypes<BasePassiveSkill> types{
        "Passive",
        {
            {BUFF_ATTACK_PERCENT_ALL, "All elements attack up {POWER}%.", STACK_ALL, CURSE_ME, ATTACK},
            {BUFF_ATTACK_PERCENT_FIRE, "Fire element attack up {POWER}%.", STACK_ALL, CURSE_ME, ATTACK},
            {BUFF_ATTACK_PERCENT_FIRE_WATER, "Fire and Water elements attack up {POWER}%.", STACK_ALL, CURSE_ME,
             ATTACK},
            {BUFF_ATTACK_PERCENT_FIRE_FOREST, "Fire and Forest elements attack up {POWER}%.", STACK_ALL, CURSE_ME,
             ATTACK},
            {BUFF_ATTACK_PERCENT_FIRE_LIGHT, "Fire and Light elements attack up {POWER}%.", STACK_ALL, CURSE_ME,
             ATTACK},
            {BUFF_ATTACK_PERCENT_FIRE_DARK, "Fire and Dark elements attack up {POWER}%.", STACK_ALL, CURSE_ME, ATTACK},
            {MIRROR_DAMAGE_PERCENT, "Reflect {POWER}% of damage taken to attacker.", STACK_ALL, CURSE_ME, DEFENSE},
            {BUFF_DEFENSE_PERCENT_ALL, "Protect {POWER}% of damage from all elements", STACK_ELEMENT, CURSE_ME,
             DEFENSE},
            {BUFF_DEFENSE_PERCENT_FIRE, "Protect {POWER}% of damage from fire element.", STACK_ELEMENT, CURSE_ME,
             DEFENSE},
            {BUFF_DEFENSE_PERCENT_WATER, "Protect {POWER}% of damage from water element.", STACK_ELEMENT, CURSE_ME,
             DEFENSE},
            {BUFF_DEFENSE_PERCENT_LIGHT, "Protect {POWER}% of damage from light element.", STACK_ELEMENT, CURSE_ME,
             DEFENSE},
            {BUFF_DEFENSE_PERCENT_DARK, "Protect {POWER}% of damage from dark element.", STACK_ELEMENT, CURSE_ME,
             DEFENSE},
            {BUFF_DEFENSE_DAMAGE_ALL, "Protect {POWER} damage from all elements", STACK_ELEMENT, CURSE_ME, DEFENSE},
            {BUFF_DEFENSE_DAMAGE_FIRE, "Protect {POWER} damage from fire element.", STACK_ELEMENT, CURSE_ME, DEFENSE},
            {BUFF_DEFENSE_DAMAGE_WATER, "Protect {POWER} damage from water element.", STACK_ELEMENT, CURSE_ME, DEFENSE},
            {BUFF_DEFENSE_DAMAGE_LIGHT, "Protect {POWER} damage from light element.", STACK_ELEMENT, CURSE_ME, DEFENSE},
            {BUFF_DEFENSE_DAMAGE_DARK, "Protect {POWER} damage from dark element.", STACK_ELEMENT, CURSE_ME, DEFENSE},
            {BUFF_INSTANT_DYING_PROTECT_HP_PERCENT, "Revived with 1 HP if KOed when HP more than {POWER}%.", NONE_MAX,
             CURSE_ME, HEAL},
            {HEALHP, "Heal {POWER} HP every turn.", STACK_ALL, CURSE_ME, HEAL},
            {HPREC_PERCENT_FROM_TOTALRCR, "Recover HP {POWER}% from total RCR every turn", STACK_ALL, CURSE_ME, HEAL},
            {RCR_INCREASE_PERCENT, "Increase total RCR by {POWER}%.", STACK_ALL, CURSE_ME, HEAL},
            {BUFF_HP_MULTIPLIER_PERCENT, "Increase Max HP by {POWER}%.", STACK_ALL, CURSE_ME, HEAL},
            {DEBUFF_LOSTLIFE_DAMAGE, "All enemies lost {POWER} HP every turn.", STACK_ALL, CURSE_OPPONENT, POISON},
            {DEBUFF_LOSTLIFE_PERCENT, "All enemies lost {POWER}% of their current HP every turn.", STACK_ALL,
             CURSE_OPPONENT, POISON},
            {BUFF_TIME_MOVE_INCREASE, "Increase diamond dragging time by {POWER} sec.", STACK_ALL, CURSE_ME, AGILITY},
            {BUFF_DUEL_STRATEGIC_TIME_INCREASE, "Increase strategic time {POWER} sec when duel.", STACK_ALL, CURSE_ME,
             AGILITY},
            {BUFF_DECREASE_ACTIVE_ROUND, "Decrease active skill round of all companions by {POWER}.", STACK_ALL,
             CURSE_ME, AGILITY},
            {DEBUFF_INCREASE_ACTIVE_ROUND, "Increase active skill round of all enemies by {POWER}.", STACK_ALL,
             CURSE_OPPONENT, AGILITY},
            {BUFF_INCREASE_COMBO, "Increase combo by {POWER}.", STACK_ALL, CURSE_ME, AGILITY},
            {BUFF_INCREASE_DRAG_TIME_AND_STRATEGIC_TIME, "Increase drag time and strategic time by {POWER}.", STACK_ALL,
             CURSE_ME, AGILITY},
        }};
    return types;
}
}

const BasePassiveSkill* PassiveSkillTypeList::getPassiveSkillByType(int type)
{
    return types().find(type);
}

int PassiveSkillTypeList::getTotalSkill()
{
    return types().size();
}

void PassiveSkillTypeList::SetDescription(const XmlNode& skillDesc)
{
    types().setDescriptions(skillDesc);
}
