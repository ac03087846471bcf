/*
 * Keeps one table of the active skill types, which the three static methods share. The table is
 * built with English descriptions when it is first needed, and SetDescription then changes the
 * texts in place. Skills refer to the types by number through getActiveSkillByType, so a number in
 * the table must go on meaning the same effect.
 */
#include "model/ActiveSkillTypeList.h"

#include "model/SkillTypes.h"

namespace {
// The table is a static inside a function, so it is built on the first call, whichever of the
// methods makes it. Other static objects can therefore use it while they are being set up, without
// depending on the order of source files.
SkillTypes<BaseActiveSkill>& types()
{
    using namespace ActiveSkillType;
    using namespace SkillCurseHeroType;
    using namespace SkillCurseType;
    // A row gives the type, its description, whom the effect concerns and what kind of effect it
    // is. Rows that end after the description take the defaults of BaseSkill, NOT_CURSE and no
    // kind. The marker {POWER} stays in the text until getDescriptionByPowerString fills it in:
    // with a power of 500, HEAL_XHP reads "Heal 500 HP." A type without the marker, such as
    // HEAL_CURSE, reads the same for any power.
    static SkillTypes<BaseActiveSkill> types{
        "Active",
        {
            {ATTACK_XPERCENT_ALL, "Attack all opponents {POWER}%."},
            {ATTACK_XDAMAGE_ALL, "Attack all opponents {POWER} damage."},
            {LOSTLIFE_XPERCENT_ALL, "All opponents lost {POWER}% of their current HP.", CURSE_ME, POISON},
            {LOSTLIFE_XPERCENT_SINGLE, "Selected opponent lost {POWER}% of its current HP.", CURSE_ME, POISON},
            {BUFF_ATTACK_XPERCENT_ALL_7ROUNDS, "All elements attack up {POWER}% for 7 turns.", CURSE_ME, ATTACK},
            {BUFF_ATTACK_XPERCENT_ALL_10ROUNDS, "All elements attack up {POWER}% for 10 turns.", CURSE_ME, ATTACK},
            {DEBUFF_ATTACK_25PERCENT_ALLXGREEN_XROUND, "Protect 25% of damage from all elements for {POWER} turns.",
             CURSE_ME, DEFENSE},
            {DEBUFF_ATTACK_50PERCENT_ALLXGREEN_XROUND, "Protect 50% of damage from all elements for {POWER} turns.",
             CURSE_ME, DEFENSE},
            {DEBUFF_ATTACK_100PERCENT_ALLXGREEN_XROUND, "Protect 100% of damage from all elements for {POWER} turns.",
             CURSE_ME, DEFENSE},
            {DISPEL_ATTACK, "Dispel offensive status of all opponents.", CURSE_REMOVE, ATTACK},
            {DISPEL_DEFENSE, "Dispel defensive status of all opponents.", CURSE_REMOVE, DEFENSE},
            {DISPEL_ALL, "Dispel offensive and defensive status of all opponents."},
            {CURSE_ZERORCR_XROUND, "Curse, turn your opponents RCR to zero for {POWER} turns.", CURSE_OPPONENT, CURSE},
            {CURSE_STOP_XROUND, "Curse, skip an opponent turn for {POWER} times.", CURSE_OPPONENT, CURSE},
            {HEAL_CURSE, "Heal curse.", CURSE_REMOVE, CURSE},
            {DEBUFF_MUTE_SKILL, "Stop an opponent from using skill.", CURSE_OPPONENT, CURSE},
            {DEBUFF_MUTE_SKILL_ALL, "No one can use skill in the battle.", CURSE_ALL, CURSE},
            {HEAL_9ROUND_XPOWER, "Heal {POWER} HP for 9 turns.", CURSE_ME, HEAL},
            {FULLHP_XROUND, "Heal Full HP for {POWER} turns.", CURSE_ME, HEAL},
            {DOUBLE_RCR_XROUND, "Double your RCR for {POWER} turns.", CURSE_ME, HEAL},
            {HEAL_XHP, "Heal {POWER} HP.", CURSE_ME, HEAL},
            {JEWEL_CHANGE_FIRE_TO_HEART, "Change Fire jewel to Heart jewel."},
            {JEWEL_CHANGE_FIRE_TO_LIGHT, "Change Fire jewel to Light jewel."},
            {JEWEL_CHANGE_WATER_TO_HEART, "Change Water jewel to Heart jewel."},
            {JEWEL_CHANGE_WATER_TO_DARK, "Change Water jewel to Dark jewel."},
            {JEWEL_CHANGE_LIGHT_TO_HEART, "Change Light jewel to Heart jewel."},
            {JEWEL_CHANGE_LIGHT_TO_DARK, "Change Light jewel to Dark jewel."},
            {JEWEL_CHANGE_DARK_TO_LIGHT, "Change Dark jewel to Light jewel."},
            {JEWEL_CHANGE_MOST_TO_LIGHT, "Change most visible jewel to Light jewel."},
            {JEWEL_CHANGE_MOST_TO_HEART, "Change most visible jewel to Heart jewel."},
            {JEWEL_FREEZE_XSEC, "You can move jewel freely for {POWER} sec."},
            {INCREASE_ACTIVE_XROUND, "Increase active skill round of all enemies by {POWER}.", CURSE_OPPONENT, AGILITY},
            {INCREASE_ACTIVE_FULLROUND, "Reset active skill round of all enemies.", CURSE_OPPONENT, AGILITY},
            {DECREASE_ACTIVE_XROUND, "Decrease active skill round of all companions by {POWER}.", CURSE_ME, AGILITY},
            {DECREASE_ACTIVE_HALFROUND, "Decrease active skill round of all companions by half.", CURSE_ME, AGILITY},
            {INSTANT_ACTIVEROUND, "Decrease active skill round of all companions to zero.", CURSE_ME, AGILITY},
            {COPY_SKILL_SELF, "Copy a skill of a companion."},
            {COPY_SKILL_OTHER, "Copy a skill of an opponent."},
            {ADD_XCOMBO, "Add {POWER} combos to the next move.", CURSE_ME, AGILITY},
            {ATTACK_XDAMAGE_SINGLE, "Attack selected opponent {POWER} damage."},
            {ATTACK_XPERCENT_SINGLE, "Attack selected opponent {POWER}%."},
        }};
    return types;
}
}

// The result points to the shared type, which the caller doesn't own. Check it for null before
// use, as a number without a row gives none.
const BaseActiveSkill* ActiveSkillTypeList::getActiveSkillByType(int type)
{
    return types().find(type);
}

// Counts types, not skills: two skills that differ only in name and power share one type.
int ActiveSkillTypeList::getTotalSkill()
{
    return types().size();
}

// Texts that getDescriptionByPowerString has already returned are copies and keep the old
// language, so a screen must ask for them again after this.
void ActiveSkillTypeList::SetDescription(const XmlNode& skillDesc)
{
    types().setDescriptions(skillDesc);
}
