#include "rules/PassiveSkillArchiveController.h"

#include "model/Elements.h"
#include "model/PassiveSkillType.h"

#include <initializer_list>

void PassiveSkillArchiveController::installize(const BattleDeck& deck)
{
    const int last = static_cast<int>(deck.cards.size()) - 1;
    for (int slot = 0; slot <= last; ++slot)
        if (deck.cards[slot]) addCard(*deck.cards[slot], slot, slot == 0 || slot == last);
}

void PassiveSkillArchiveController::addCard(const UserCard& card, int slot, bool withLeaderSkill)
{
    const auto* data = card.cardData();
    if (!data) return;
    if (withLeaderSkill) addSkill(data->leaderPassiveSkill, slot, true);
    addSkill(data->passiveSkill, slot, false);
}

void PassiveSkillArchiveController::addSkill(const PassiveSkill* skill, int slot, bool isLeader)
{
    using namespace Elements;
    using namespace PassiveTypeEnum;
    if (!skill) return;
    auto& entry = passiveCard.emplace_back(PassiveCard{slot, skill, isLeader, {}});

    const auto percent = [&](std::string_view kind, StackArchive& stack) {
        entry.passiveType = kind;
        stack.addPercent(skill->power(), isLeader, skill->base().stacktype);
    };
    const auto power = [&](std::string_view kind, StackArchive& stack) {
        entry.passiveType = kind;
        stack.addPower(skill->power(), isLeader, skill->base().stacktype);
    };
    const auto attack = [&](std::initializer_list<std::string_view> elements) {
        for (const auto element : elements) percent(BUFFATTACKPERCENT, dictAttackSkill[element]);
    };
    const auto defence = [&](std::initializer_list<std::string_view> elements) {
        for (const auto element : elements) percent(BUFFDEFENCEPERCENT, dictDefenseSkill[element]);
    };
    const auto shield = [&](std::initializer_list<std::string_view> elements) {
        for (const auto element : elements) power(BUFFDEFENCE, dictDefenseSkill[element]);
    };

    switch (skill->skillType()) {
    case PassiveSkillType::BUFF_ATTACK_PERCENT_ALL: return attack({FIRE, WATER, FOREST, LIGHT, DARK});
    case PassiveSkillType::BUFF_ATTACK_PERCENT_FIRE: return attack({FIRE});
    case PassiveSkillType::BUFF_ATTACK_PERCENT_FIRE_WATER: return attack({FIRE, WATER});
    case PassiveSkillType::BUFF_ATTACK_PERCENT_FIRE_FOREST: return attack({FIRE, FOREST});
    case PassiveSkillType::BUFF_ATTACK_PERCENT_FIRE_LIGHT: return attack({FIRE, LIGHT});
    case PassiveSkillType::BUFF_ATTACK_PERCENT_FIRE_DARK: return attack({FIRE, DARK});
    case PassiveSkillType::MIRROR_DAMAGE_PERCENT: return percent(REFLEX, mirrorDamagePercentArchive);
    case PassiveSkillType::BUFF_DEFENSE_PERCENT_ALL: return defence({FIRE, WATER, FOREST, LIGHT, DARK});
    case PassiveSkillType::BUFF_DEFENSE_PERCENT_FIRE: return defence({FIRE});
    case PassiveSkillType::BUFF_DEFENSE_PERCENT_WATER: return defence({WATER});
    case PassiveSkillType::BUFF_DEFENSE_PERCENT_LIGHT: return defence({LIGHT});
    case PassiveSkillType::BUFF_DEFENSE_PERCENT_DARK: return defence({DARK});
    case PassiveSkillType::BUFF_DEFENSE_DAMAGE_ALL: return shield({FIRE, WATER, FOREST, LIGHT, DARK});
    case PassiveSkillType::BUFF_DEFENSE_DAMAGE_FIRE: return shield({FIRE});
    case PassiveSkillType::BUFF_DEFENSE_DAMAGE_WATER: return shield({WATER});
    case PassiveSkillType::BUFF_DEFENSE_DAMAGE_LIGHT: return shield({LIGHT});
    case PassiveSkillType::BUFF_DEFENSE_DAMAGE_DARK: return shield({DARK});
    case PassiveSkillType::BUFF_INSTANT_DYING_PROTECT_HP_PERCENT:
        return percent(REVIVE, buffInstantDyingProtectHpPercentArchive);
    case PassiveSkillType::HEALHP: return power(HEAL, healHpArchive);
    case PassiveSkillType::HPREC_PERCENT_FROM_TOTALRCR: return percent(RECOVER, hpRecoverPercentFromTotalRCRArchive);
    case PassiveSkillType::RCR_INCREASE_PERCENT: return percent(RCRUP, rcrIncreasePercentArchive);
    case PassiveSkillType::BUFF_HP_MULTIPLIER_PERCENT: return percent(HPUP, buffHpMultiplierPercentArchive);
    case PassiveSkillType::DEBUFF_LOSTLIFE_DAMAGE: return power(LOSTLIFE, debuffLostLifeArchive);
    case PassiveSkillType::DEBUFF_LOSTLIFE_PERCENT: return percent(LOSTLIFEPERCENT, debuffLostLifeArchive);
    case PassiveSkillType::BUFF_TIME_MOVE_INCREASE: return power(DRAGTIME, buffTimeMoveIncreaseArchive);
    case PassiveSkillType::BUFF_DUEL_STRATEGIC_TIME_INCREASE:
        return power(STRATEGYTIME, buffDuelStrategicTimeIncreaseArchive);
    case PassiveSkillType::BUFF_DECREASE_ACTIVE_ROUND: return power(DECREASEROUND, buffDecreaseActiveRoundArchive);
    case PassiveSkillType::DEBUFF_INCREASE_ACTIVE_ROUND: return power(INCREASEROUND, debuffIncreaseActiveRoundArchive);
    case PassiveSkillType::BUFF_INCREASE_COMBO: return power(ADDCOMBO, buffIncreaseComboArchive);
    case PassiveSkillType::BUFF_INCREASE_DRAG_TIME_AND_STRATEGIC_TIME:
        power(ALLTIME, buffTimeMoveIncreaseArchive);
        return power(ALLTIME, buffDuelStrategicTimeIncreaseArchive);
    }
}

double PassiveSkillArchiveController::getBuffAttack(double value, std::string_view cardElement) const
{
    const auto stack = dictAttackSkill.find(cardElement);
    return stack == dictAttackSkill.end() ? value : stack->second.getIncreaseValuePercentAndPower(value);
}

double PassiveSkillArchiveController::getBuffDeffenceByAttack(double value, std::string_view attackerElement) const
{
    const auto stack = dictDefenseSkill.find(attackerElement);
    return stack == dictDefenseSkill.end() ? value : stack->second.getDecreaseValuePercentAndPower(value);
}

double PassiveSkillArchiveController::getIncreasedTotalRCRPercent(double baseRCR) const
{
    return rcrIncreasePercentArchive.getIncreaseValuePercentAndPower(baseRCR);
}

double PassiveSkillArchiveController::getIncreasedMaxHP(double maxHP, bool isDuel) const
{
    return buffHpMultiplierPercentArchive.getIncreaseValuePercentAndPower(maxHP, isDuel ? 500 : 0);
}
